import { buildApp, builtApp } from './app.ts'

/** Runs before the first journey, and not at all where none is asked for. */
export default (): Promise<void> => buildApp(builtApp, {})
