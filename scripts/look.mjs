/*
 * Prepares Chromium and a fresh build, then passes its arguments to `look.ts`.
 */
import { build, chromium, install, runTool } from './tools.mjs'

if (!process.env.TAVIK_DIST) install()
process.env.CHROMIUM = chromium()
process.env.VITE_KIT = 'true'
build()
runTool('tsx', 'scripts/look.ts', ...process.argv.slice(2))
