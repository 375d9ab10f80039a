import { randomUUID } from 'node:crypto'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { install, startTools, useLocalSettings } from './tools.mjs'

install()

// With these, the local backend goes on after an edit where it was.
const folder = mkdtempSync(join(tmpdir(), 'tavik-'))
process.on('exit', () => rmSync(folder, { recursive: true }))
process.env.SANDBOX_JOURNAL = join(folder, 'journal')
process.env.SANDBOX_SEED = randomUUID()

// Addresses may be long: Node refuses them otherwise.
process.env.NODE_OPTIONS = `${process.env.NODE_OPTIONS ?? ''} --max-http-header-size=65536`

useLocalSettings()

// Files that git replaces are missing for a moment, and `tsx` alone would no longer watch them.
const watched = ['sandbox', 'shared'].flatMap(folder => ['--include', `./${folder}/**/*.ts`])
startTools(['tsx', 'watch', '--clear-screen=false', ...watched, 'sandbox/main.ts'], ['vite', 'material_app'])
