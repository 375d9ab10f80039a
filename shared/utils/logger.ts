/*
 * Makes a logger with one method for each level, which masks its arguments and hands them to the
 * matching console method.
 */
import { maskSecrets } from './maskSecrets.ts'

const levels = ['trace', 'debug', 'info', 'warning', 'error', 'fatal'] as const
type Level = (typeof levels)[number]

const outputs: Record<Level, 'debug' | 'info' | 'warn' | 'error'> = {
  trace: 'debug',
  debug: 'debug',
  info: 'info',
  warning: 'warn',
  error: 'error',
  fatal: 'error',
}

/** A released app prints nothing. Tests and the local backend decide for themselves. */
export const logging = { enabled: false }

const line =
  (level: Level) =>
  (...parts: unknown[]): void => {
    // The switch is read at each call, so turning it on later also works for code that already
    // holds the logger.
    if (logging.enabled) console[outputs[level]](level.toUpperCase(), ...parts.map(part => maskSecrets(part)))
  }

export const logger = Object.fromEntries(levels.map(level => [level, line(level)])) as Record<
  Level,
  ReturnType<typeof line>
>
