import { fileURLToPath } from 'node:url'
import react from '@vitejs/plugin-react'
import { defineConfig } from 'vite'
import { VitePWA } from 'vite-plugin-pwa'
import { checkSettings } from './checkSettings.ts'
import { compressedFiles } from './compressedFiles.ts'
import { fileGroups } from './fileGroups.ts'
import { firstFiles } from './firstFiles.ts'
import { scriptHashes } from './scriptHashes.ts'

const here = (path: string) => fileURLToPath(new URL(path, import.meta.url))

const backend = `http://localhost:${process.env.PORT ?? 4173}`

const installable = VitePWA({
  strategies: 'injectManifest',
  srcDir: '.',
  filename: 'serviceWorker.ts',
  // The app registers it by itself, after its first screen.
  injectRegister: false,
  includeManifestIcons: false,
  injectManifest: {
    globPatterns: ['index.html', 'icon.svg', 'avatars/*', 'assets/**/*'],
    // Players ask for parts of a file, which a kept answer can't give.
    globIgnores: ['**/*.{map,mp3,mp4,ogg,wav,webm}'],
    maximumFileSizeToCacheInBytes: 5_000_000,
    rollupFormat: 'iife',
  },
  integration: {
    configureCustomSWViteBuild: build => {
      build.logLevel = 'warn'
    },
  },
  manifest: {
    id: '/',
    name: 'Tavik',
    short_name: 'Tavik',
    description: 'Learn English by watching: tap a word, read its meaning, keep it.',
    lang: 'en',
    start_url: '/',
    display: 'standalone',
    background_color: '#176d60',
    theme_color: '#176d60',
    categories: ['education', 'entertainment'],
    icons: [
      { src: '/icon.svg', type: 'image/svg+xml', sizes: 'any' },
      { src: '/icon-192.png', type: 'image/png', sizes: '192x192' },
      { src: '/icon-512.png', type: 'image/png', sizes: '512x512' },
      { src: '/icon-maskable.png', type: 'image/png', sizes: '512x512', purpose: 'maskable' },
    ],
  },
})

export default defineConfig(({ command }) => ({
  root: here('.'),
  // Known while building, so that a release leaves the page of the kit out.
  define: { 'import.meta.env.VITE_KIT': JSON.stringify(command === 'serve' || process.env.VITE_KIT === 'true') },
  envDir: here('..'),
  plugins: [checkSettings(), react(), firstFiles(), scriptHashes(), installable, compressedFiles()],
  // Leaves :dir() alone. As :lang(), for older browsers, it would miss every English title on a Persian page.
  css: { lightningcss: { exclude: 4 } },
  build: {
    target: ['es2022', 'safari16.4', 'chrome120', 'firefox125'],
    outDir: 'dist',
    emptyOutDir: true,
    chunkSizeWarningLimit: 700,
    chunkImportMap: true,
    rolldownOptions: { output: { codeSplitting: { groups: fileGroups } } },
  },
  worker: { format: 'es' },
  server: { proxy: { '/api': backend, '/media': backend } },
}))
