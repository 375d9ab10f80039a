import { randomUUID } from 'node:crypto'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { install, startTools } from './tools.mjs'

install()

// With these, the local backend goes on after an edit where it was.
const folder = mkdtempSync(join(tmpdir(), 'tavik-'))
process.on('exit', () => rmSync(folder, { recursive: true }))
process.env.SANDBOX_JOURNAL = join(folder, 'journal')
process.env.SANDBOX_SEED = randomUUID()

// Addresses may be long: Node refuses them otherwise.
process.env.NODE_OPTIONS = `${process.env.NODE_OPTIONS ?? ''} --max-http-header-size=65536`

startTools(['tsx', 'watch', '--clear-screen=false', 'sandbox/main.ts'], ['vite', 'material_app'])
