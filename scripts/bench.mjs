/*
 * Builds the app with the pages of the kit, which the long list needs, then runs the benchmark
 * with the arguments given here.
 */
import { build, chromium, install, runTool } from './tools.mjs'

install()
process.env.CHROMIUM = chromium()
process.env.VITE_KIT = 'true'
build()
runTool('tsx', 'scripts/bench.ts', ...process.argv.slice(2))
