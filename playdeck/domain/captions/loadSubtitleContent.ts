import { SentryUtils, typeNameOf } from 'shared/utils/SentryUtils.ts'
import { fetchSubtitleText, UnexpectedStatus, WebPageInstead } from '../../data/captions/fetchSubtitleText.ts'
import type { SubtitleRequestEvent } from '../../data/captions/SubtitleRequestEvent.ts'
import { type PlayerCallbacks, tell } from '../PlayerCallbacks.ts'
import type { PlaydeckSubtitle } from './PlaydeckSubtitle.ts'
import { parseSubtitle } from './parseSubtitle.ts'

/** Automatic captions have half a million an hour. */
const mostCharacters = 4_000_000

interface Round {
  readonly signal: AbortSignal
  /** Later ones are one attempt, and only its success is reported: the film asks as long as it plays. */
  readonly isFirstRound: boolean
}

/**
 * Fills in the track's lines. Trouble is reported and leaves them out: playback goes on without this caption. True when
 * another try may bring them: the connection was missing, or the server in trouble.
 */
export async function loadSubtitleContent(
  track: PlaydeckSubtitle,
  language: string,
  callbacks: Partial<PlayerCallbacks>,
  { signal, isFirstRound }: Round,
): Promise<boolean> {
  if (track.lines) return false
  const url = track.initializeType === 'network' ? track.url : undefined
  let content = track.initializeType === 'string' ? track.content : undefined
  try {
    const onRequestEvent = (event: SubtitleRequestEvent) => {
      if (isFirstRound || event.isSuccessful) tell(callbacks, 'onSubtitleRequestEvent', event)
    }
    content ??= await fetchSubtitleText(url ?? '', { language, onRequestEvent, signal, attempts: isFirstRound ? 4 : 1 })
    if (content.length > mostCharacters) throw new Error(`Subtitle too large: ${content.length} characters`)
    track.lines = parseSubtitle(content)
    return false
  } catch (error) {
    if (signal.aborted) return true
    if (isFirstRound) {
      const message = url === undefined ? 'Error parsing subtitle content' : 'Corrupted subtitle file'
      SentryUtils.reportException(new Error(`${message}: ${error}`), {
        'File Issue': 'true',
        ...(url !== undefined && { url }),
        content_length: String(content?.length ?? 'not_initialized'),
        error_type: typeNameOf(error),
      })
      tell(callbacks, 'onSubtitleFailure', track.label, String(error), url)
    }
    // What a filter forbids now may come later.
    if (error instanceof UnexpectedStatus) return error.status >= 500 || [403, 429].includes(error.status)
    return [TypeError, DOMException, WebPageInstead].some(kind => error instanceof kind)
  }
}
