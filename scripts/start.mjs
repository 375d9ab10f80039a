/*
 * Builds the app, then starts the local backend with its folder.
 */
import { appFolder, build, install, startTools } from './tools.mjs'

install()
build()
startTools(['tsx', 'sandbox/main.ts', appFolder])
