/*
 * Checks which reports may leave the device, and what is added to those that do: a feature, and
 * the id of the user where one is given.
 */
import { expect, it } from 'vitest'
import { filterReport } from './reportFilter.ts'

const playback = { 'issue.category': 'media_codec_playback' }
const push = { 'fcm.diagnostic_category': 'fcm_token_diagnostics' }

// The last column is the feature expected, or undefined where the report must be held back. A
// feature of its own doesn't let a routing issue through, and an empty one gives way to the
// default.
it.each([
  ['a plain crash', undefined, undefined],
  ['a routing issue', { 'issue.category': 'routing', feature: 'x' }, undefined],
  ['an answer that the backend refused', { 'issue.category': 'backend_api_envelope' }, undefined],
  ['another diagnostic of the push service', { 'fcm.diagnostic_category': 'other' }, undefined],
  ['a playback failure', playback, 'video_player'],
  ['a push-token step', push, 'notification'],
  ['a playback failure of a named feature', { ...playback, feature: 'downloads' }, 'downloads'],
  ['a playback failure with an empty feature', { ...playback, feature: '' }, 'video_player'],
])('decides on %s', (_name, tags, feature) => {
  const sent = filterReport({ tags }, undefined)
  if (feature) expect(sent).toEqual({ tags: { ...tags, feature } })
  else expect(sent).toBeNull()
})

it('names the signed-in user by nothing but the id', () => {
  // The old user must be replaced as a whole: merging would keep the e-mail address.
  const report = { tags: push, user: { id: 'old', email: 'sara@example.com' } }
  expect(filterReport(report, '42')).toEqual({
    tags: { ...push, feature: 'notification', user_id: '42' },
    user: { id: '42' },
  })
})
