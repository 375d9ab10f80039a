import type { Plugin } from 'vite'

/** Refuses settings with which the app would never hear of updates, or reach no backend. */
export const checkSettings = (): Plugin => ({
  name: 'check-settings',
  configResolved: ({ env }) => {
    const trouble = troubleOf(env)
    if (trouble) throw new Error(trouble)
  },
})

export function troubleOf({ VITE_BUILD_NUMBER: number = '', VITE_API_BASE_URL: backend = '' }): string | undefined {
  if (!/^\d+$/.test(number)) return `VITE_BUILD_NUMBER must be a whole number, not "${number}"`
  const isPath = /^\/(?!\/)/.test(backend)
  const isWhole = /^https?:\/\//i.test(backend) && URL.canParse(backend)
  if (isPath || isWhole) return
  return `VITE_API_BASE_URL must be a path, or begin with https:// or http://, not "${backend}"`
}
