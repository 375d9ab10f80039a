/*
 * Runs checkForceUpdate for a client of build 100 against different server builds, minimums and
 * sources, and compares the finding's force, report categories and offered version with each row.
 */
import { Boot } from 'shared/models/Boot.ts'
import { expect, it } from 'vitest'
import { type BootSource, checkForceUpdate } from './checkForceUpdate.ts'

// An expected `undefined` leaves the present force as it is, while `false` lifts it, so the two
// may not be swapped.
it.each<[string, number, number, BootSource, boolean, boolean | undefined, string[]]>([
  ['too old a build', 120, 110, 'api_response', false, true, ['force_update_triggered']],
  ['the same by the stored answer alone', 120, 110, 'pre_api_cache', false, undefined, []],
  ['the same while the backend is silent', 120, 110, 'api_error_fallback', false, true, ['force_update_triggered']],
  ['an old build that may stay', 120, 90, 'api_response', false, undefined, []],
  ['a backend that names no minimum', 120, 0, 'api_response', false, undefined, ['force_update_threshold_missing']],
  ['a force that is lifted', 100, 100, 'api_response', true, false, ['force_update_cleared']],
  ['a force that only the stored answer lifts', 100, 100, 'pre_api_cache', true, undefined, []],
])('%s (server %i, minimum %i, %s)', (_, build, minimum, source, isForced, forceUpdate, categories) => {
  const boot = Boot.create({ build_number: build, minimum_build_number_to_force_update: minimum, version: '2.0' })
  const finding = checkForceUpdate(boot, 100, source, isForced)
  expect(finding.forceUpdate).toBe(forceUpdate)
  expect(finding.reports.map(report => report.category)).toEqual(categories)
  // A version is offered between the two limits: server 120 with minimum 90 gives '2.0', but
  // minimum 110 forces instead, and server 100 has nothing newer.
  expect(finding.availableVersion).toBe(build > 100 && minimum <= 100 ? '2.0' : undefined)
})
