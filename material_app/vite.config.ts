import { fileURLToPath } from 'node:url'
import react from '@vitejs/plugin-react'
import { defineConfig } from 'vite'

const here = (path: string) => fileURLToPath(new URL(path, import.meta.url))

const backend = `http://localhost:${process.env.PORT ?? 4173}`

export default defineConfig({
  root: here('.'),
  envDir: here('..'),
  plugins: [react()],
  build: { target: 'es2022', outDir: 'dist', emptyOutDir: true },
  worker: { format: 'es' },
  server: { proxy: { '/api': backend, '/media': backend } },
})
