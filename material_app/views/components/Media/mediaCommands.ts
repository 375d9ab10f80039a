import type { Mark } from 'material_app/blocs/titles/MediaMarks.ts'
import { sharableMedia } from 'material_app/models/SharableItem.ts'
import { features } from 'material_app/start/features.ts'
import { locator } from 'material_app/start/locator.ts'
import type { TextKey } from 'material_app/utils/texts.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { type FeedbackReportSource, reportedItemFromMedia } from 'shared/models/Report.ts'
import type { Command } from '../Menus/CommandMenu.tsx'

export interface MediaCommand extends Command {
  /** What a press does now, in full; the label says it in a word. */
  readonly hint: TextKey
  /** Of a mark: what screen readers call it, set or not. Pressed, it would say nothing if its name changed too. */
  readonly mark?: TextKey
  readonly isOn: boolean
  /** The backend has not confirmed it yet, and until then it doesn't count. */
  readonly isWaiting: boolean
  /** How far it has come, from 0 to 1, while it goes on. */
  readonly progress?: number
}

const marks = {
  is_watched: {
    icon: 'ic_watched',
    on: { label: 'not_watched', hint: 'not_watched_tooltip' },
    off: { label: 'watched', hint: 'watched_tooltip' },
  },
  is_bookmarked: {
    icon: 'ic_bookmark',
    on: { label: 'unsave_video', hint: 'remove_from_bookmarks_tooltip' },
    off: { label: 'save', hint: 'add_to_bookmarks_tooltip' },
  },
  is_subscribed: {
    icon: 'ic_subscribe',
    on: { label: 'unsubscribe', hint: 'unsubscribe' },
    off: { label: 'subscribe', hint: 'subscribe' },
  },
} as const satisfies Record<Mark, object>

/** The marks that a media can get, as it is marked now. */
export function markCommands(media: Media): readonly MediaCommand[] {
  const bloc = locator().marks
  return (Object.keys(marks) as Mark[])
    .filter(mark => bloc.canToggle(media, mark))
    .map(mark => {
      const isOn = (media as { readonly [mark in Mark]?: boolean })[mark] === true
      const { icon, on, off } = marks[mark]
      return {
        name: mark,
        icon,
        ...(isOn ? on : off),
        mark: off.hint,
        isOn,
        isWaiting: mark === 'is_subscribed' && bloc.isToggling(media),
        run: () => void bloc.toggle(media, mark),
      }
    })
}

const once = { isOn: false, isWaiting: false }

export const shareCommand = (media: Media): readonly MediaCommand[] =>
  mediaInfo(media).mediaShareLink
    ? [
        {
          ...once,
          name: 'share',
          icon: 'ic_share',
          label: 'share',
          hint: 'share',
          run: () => void features.share(sharableMedia(media)),
        },
      ]
    : []

const reportSources: { readonly [kind in Media['kind']]?: FeedbackReportSource } = {
  episode: 'seriesEpisodeMenu',
  stream: 'streamVideoMenu',
}

/** All that can be done with a media. A film is reported from the head of its page. */
export function mediaCommands(media: Media): readonly MediaCommand[] {
  const commands = [...shareCommand(media), ...markCommands(media)]
  const source = reportSources[media.kind]
  if (!source) return commands
  const run = () => void features.report(reportedItemFromMedia(media), source)
  return [...commands, { ...once, name: 'report', icon: 'ic_report', label: 'report', hint: 'report', run }]
}
