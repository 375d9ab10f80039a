/*
 * Turns a subscription to a series or a channel on or off through the shared marks. Turning it on
 * needs the user's consent in a sheet first; turning it off happens at once.
 */
import { locator } from 'material_app/start/locator.ts'
import { translate } from 'material_app/utils/texts.ts'
import type { Series } from 'shared/models/Series.ts'
import type { StreamChannel } from 'shared/models/StreamChannel.ts'
import { showNotificationAlert } from '../../components/Sheets/showNotificationAlert.tsx'

/**
 * Keyed by the kind of the title; "as const" keeps the values as exact text keys, which translate
 * can check.
 */
const questions = { series: 'series_notification_desc', channel: 'stream_notification_desc' } as const

/** Whoever subscribes is asked first: they will hear of all that is new. */
export async function toggleSubscription(title: Series | StreamChannel): Promise<void> {
  const { marks } = locator()
  const { is_subscribed } = marks.of(title)
  // The sheet is awaited just when the user isn't subscribed yet. A refusal returns here, before
  // anything is toggled.
  if (!is_subscribed && !(await showNotificationAlert(translate(questions[title.kind])))) return
  await marks.toggle(title, 'is_subscribed')
}
