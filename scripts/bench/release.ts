import { existsSync, readdirSync, statSync } from 'node:fs'
import { rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { build } from 'vite'
import { builtApp } from '../../e2e/app.ts'

/** A release in which one word of the Persian texts is another one. */
async function buildNext(folder: string): Promise<void> {
  const root = fileURLToPath(new URL('../../material_app', import.meta.url))
  const change = (text: string) => text.replace(/(?<="test_yourself": ")/, 'اینک ')
  const transform = (code: string, id: string) => (id.endsWith('fa.json') ? change(code) : undefined)
  const plugins = [{ name: 'one-word', enforce: 'pre' as const, transform }]
  await build({ root, plugins, logLevel: 'error', build: { outDir: folder, emptyOutDir: true } })
}

/** What devices that have the app fetch for it, as it is sent, beside the service worker, which lists the files. */
export async function releaseFigure(): Promise<string> {
  const folder = join(tmpdir(), `next-release-${process.pid}`)
  await buildNext(folder)
  const files = readdirSync(join(folder, 'assets')).filter(name => !name.endsWith('.br'))
  const isNew = (name: string) => !existsSync(join(builtApp, 'assets', name))
  const sizeOf = (path: string) => statSync(existsSync(`${path}.br`) ? `${path}.br` : path).size
  const paths = ['index.html', ...files.filter(isNew).map(name => join('assets', name))]
  const size = paths.reduce((sum, path) => sum + sizeOf(join(folder, path)), 0)
  await rm(folder, { recursive: true })
  if (paths.length < 2) throw new Error('The changed word is in no new file')
  return `A release with one changed word: ${Math.round(size / 1024)} KB in ${paths.length} files (at most 25)`
}
