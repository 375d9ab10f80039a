type Tags = { readonly [name: string]: unknown }

interface Report {
  tags?: Tags
  user?: object
}

/** The feature that a report is about. None: a plain failure, which stays on the device. */
function featureOf(tags: Tags): string | undefined {
  const own = tags.feature ? String(tags.feature) : undefined
  if (tags['issue.category'] === 'media_codec_playback') return own ?? 'video_player'
  if (tags['fcm.diagnostic_category'] === 'fcm_token_diagnostics') return own ?? 'notification'
  return undefined
}

/** The last gate of a crash report: what it sends back leaves the device, null does not. */
export function filterReport<R extends Report>(report: R, userId: string | undefined): R | null {
  const feature = featureOf(report.tags ?? {})
  if (!feature) return null
  const tags = { ...report.tags, feature }
  return userId ? { ...report, user: { id: userId }, tags: { ...tags, user_id: userId } } : { ...report, tags }
}
