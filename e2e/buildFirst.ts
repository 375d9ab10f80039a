import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { buildApp } from './app.ts'

/** Runs before the first journey, and not at all where none is asked for. Several runs can go on side by side. */
export default async function buildFirst(): Promise<() => Promise<void>> {
  const folder = await mkdtemp(join(tmpdir(), 'tavik-'))
  await buildApp(folder, {})
  // The journeys look for it there.
  process.env.TAVIK_DIST = folder
  return () => rm(folder, { recursive: true })
}
