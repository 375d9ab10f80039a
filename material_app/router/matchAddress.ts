import type { Location, PageRoute } from './PageRoute.ts'

export interface Match {
  readonly route: PageRoute
  readonly location: Location
}

type Params = Readonly<Record<string, string>>

interface Step {
  readonly route: PageRoute
  readonly params: Params
  /** How many segments of the path it has taken, with those above it. */
  readonly depth: number
}

/** The routes that an address passes, from the top of the table down to its own; empty when it leads nowhere. */
export function matchAddress(routes: readonly PageRoute[], address: string, extra?: unknown): readonly Match[] {
  const url = new URL(address, 'https://app.invalid')
  const segments = segmentsOf(url.pathname)
  return walk(routes, segments, 0, {}).map(({ route, params, depth }, index, steps) => {
    const isOwn = index === steps.length - 1
    const path = `/${segments.slice(0, depth).join('/')}`
    const query = isOwn ? url.searchParams : new URLSearchParams()
    return { route, location: { params, query, path, extra: isOwn ? extra : undefined } }
  })
}

/** The first route whose pattern fits wins, also when a later one would be more exact. */
function walk(
  routes: readonly PageRoute[],
  segments: readonly string[],
  from: number,
  params: Params,
): readonly Step[] {
  for (const route of routes) {
    const fitted = fit(segmentsOf(route.path), segments.slice(from))
    if (!fitted) continue
    const step = { route, params: { ...params, ...fitted }, depth: from + segmentsOf(route.path).length }
    if (step.depth === segments.length) return [step]
    const below = walk(route.children?.() ?? [], segments, step.depth, step.params)
    if (below.length) return [step, ...below]
  }
  return []
}

function fit(pattern: readonly string[], segments: readonly string[]): Params | undefined {
  const params: Record<string, string> = {}
  for (const [index, part] of pattern.entries()) {
    const segment = segments[index]
    if (segment === undefined) return undefined
    if (part.startsWith(':')) params[part.slice(1)] = decoded(segment)
    else if (part !== segment) return undefined
  }
  return params
}

const segmentsOf = (path: string) => path.split('/').filter(Boolean)

/** A malformed one stays as it is. */
export function decoded(segment: string): string {
  try {
    return decodeURIComponent(segment)
  } catch {
    return segment
  }
}
