import { build, chromium, install, runTool } from './tools.mjs'

install()
process.env.CHROMIUM = chromium()
build()
runTool('tsx', 'scripts/look.ts', ...process.argv.slice(2))
