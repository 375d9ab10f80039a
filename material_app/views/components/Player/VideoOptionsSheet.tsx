/*
 * Builds the options sheet of the player from four hooks that each return a list of options; a
 * group with an empty list is left out. An option passes through wrappers on its way to the
 * screen: `useSheetOption` makes one that opens another sheet, `usePaused` puts a pause before its
 * tap, and the sheet itself puts an analytics record before that. The rows read their state from
 * the player's blocs and the shared marks, so they follow changes while the sheet is open.
 */
import type { IconName } from 'material_app/assets/icons.ts'
import { readFilm } from 'material_app/blocs/downloads/readFilm.ts'
import type { PlayerSheetSlot } from 'material_app/start/features.ts'
import { locator } from 'material_app/start/locator.ts'
import { type TextKey, useLanguage, useText } from 'material_app/utils/texts.ts'
import { useEffect, useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { listed } from 'shared/utils/texts.ts'
import { markCommands } from '../Media/mediaCommands.ts'
import { useMarked } from '../Media/useMarked.ts'
import { SheetToolbar } from '../Sheets/SheetToolbar.tsx'
import { ItemBoxContainer } from '../Tiles/ItemBoxContainer.tsx'
import type { LabeledIconTileProps } from '../Tiles/LabeledIconTile.tsx'
import { captionLanguageName } from './captionLanguageName.ts'
import { usePlayer } from './PlayerContext.ts'
import styles from './VideoOptionsSheet.module.css'

interface Option extends LabeledIconTileProps {
  /** How analytics calls it. */
  readonly item: string
}

/** All that can be done with the title that plays. */
export function VideoOptionsSheet() {
  const text = useText()
  const { actions, events } = usePlayer()
  // The hooks run here on every render and in the same order, even for a group that turns out
  // empty. What is shown is decided only afterwards, in the markup.
  const groups: readonly (readonly [TextKey, readonly Option[]])[] = [
    ['subtitle_and_display_settings', useCaptionOptions()],
    ['playback_and_navigation', usePlaybackOptions()],
    ['engagement_and_offline', useMediaOptions()],
    ['support', useReportOption()],
  ]
  // Takes `item` out, so that the tile gets only its own props, and reads the option's own tap
  // when the wrapped one runs.
  const told = ({ item, ...option }: Option): LabeledIconTileProps => ({
    ...option,
    // Recorded first, then done. An option may have no tap of its own, as the report entry once
    // the title is reported.
    onTap: () => {
      events.recordOptionsItem(item)
      option.onTap?.()
    },
  })
  return (
    <>
      <SheetToolbar title={text('player_menu')} onClose={() => actions.closeMediaSheet()} />
      <div className={styles.groups}>
        {groups.map(
          ([title, options]) =>
            options.length > 0 && (
              <ItemBoxContainer key={title} title={title} items={options.map(told)} duration={200} />
            ),
        )}
      </div>
    </>
  )
}

/** The entry of a sheet that another feature brings. */
function useSheetOption(name: PlayerSheetSlot, iconAsset: IconName, title: TextKey): readonly Option[] {
  // A list of one, so that it can be spread into a group or mapped by `usePaused`. The name of the
  // slot is both what analytics gets and the sheet to open.
  const { actions } = usePlayer()
  return [{ item: name, iconAsset, title, onTap: () => void actions.openMediaSheet(name) }]
}

/** Pauses the film first: it would be heard behind the sheet. */
function usePaused(options: readonly Option[]): readonly Option[] {
  const { controller } = usePlayer()
  // Copies the options and leaves the given ones as they are. The pause runs even where an option
  // has no tap.
  return options.map(option => ({
    ...option,
    onTap: () => {
      controller.pause()
      option.onTap?.()
    },
  }))
}

function useReportOption(): readonly Option[] {
  const text = useText()
  // False while nothing is current. Titles are compared by `mediaId`, so another object for the
  // same title counts as reported too.
  const isReported = useBloc(
    usePlayer().media,
    ({ currentMedia, reported }) => !!currentMedia && reported.has(mediaInfo(currentMedia).mediaId),
  )
  // Built before `isReported` is looked at, since hooks have to run on every render. Clearing
  // `onTap` below also drops the pause that was wrapped around it.
  const options = usePaused(useSheetOption('report', 'ic_report', 'report'))
  return isReported ? options.map(option => ({ ...option, trailingText: text('reported'), onTap: undefined })) : options
}

function useCommentOption(): readonly Option[] {
  const { argument, media } = usePlayer()
  const count = useBloc(media, ({ commentCount }) => commentCount)
  const options = useSheetOption('comments', 'ic_message', 'comments')
  // Asks for the count when the sheet opens, and again should the player's argument or media bloc
  // be replaced. The answer isn't used here: it comes back through `commentCount`.
  useEffect(() => {
    if (argument.enableComments) void media.loadCommentCount()
  }, [argument, media])
  // A count of 0 is passed on as undefined, just like one that isn't there yet.
  return argument.enableComments ? options.map(option => ({ ...option, count: count || undefined })) : []
}

/** The title as it is marked now. Where nobody knows how, as with a kept film, it has to be read. */
function useMarkedTitle(): Media | undefined {
  const media = useBloc(usePlayer().media, ({ currentMedia }) => currentMedia)
  // Asks for one mark only, the bookmark, as that is the one the sheet shows. Without a title it
  // is false.
  const isKnown = useBloc(locator().marks, marks => !!media && marks.knows(media, 'is_bookmarked'))
  const [read, setRead] = useState<Media>()
  // Reads the title only where the marks don't know it. Should the title change from A to B while
  // A is being read, the cleanup marks that read as left, so A's late answer can't be set over B;
  // it also clears what was read for A before.
  useEffect(() => {
    if (!media || isKnown) return
    let isLeft = false
    void readFilm(media).then(title => isLeft || setRead(title))
    return () => {
      isLeft = true
      setRead(undefined)
    }
  }, [media, isKnown])
  // Until a read has finished this passes undefined on, and the sheet has no save entry yet.
  return useMarked(isKnown ? media : read)
}

function useMediaOptions(): readonly Option[] {
  const { argument } = usePlayer()
  const marked = useMarkedTitle()
  // Undefined while the title isn't known or has no such command; the entry is then left out.
  const saved = marked && markCommands(marked).find(({ name }) => name === 'is_bookmarked')
  // Called even where sharing is off, as a hook must be; `enableShare` only decides whether the
  // result is used.
  const share = usePaused(useSheetOption('share', 'ic_share', 'share_video'))
  const comments = useCommentOption()
  const options: Option[] = [...(argument.enableShare ? share : []), ...comments]
  if (saved) {
    const { icon, isOn, run } = saved
    // Saving goes to the front, before sharing and comments, though it may turn up later than they
    // do.
    options.unshift({ item: 'saved', iconAsset: icon, title: 'save', switchValue: isOn, onTap: run })
  }
  // Done last, because the number of entries varies: save, share and comments get true, true,
  // false, so no divider hangs below the last one.
  return options.map((option, index) => ({ ...option, showDivider: index < options.length - 1 }))
}

function useCaptionOptions(): readonly Option[] {
  const text = useText()
  const language = useLanguage()
  const { argument, controller, actions, captionSettings } = usePlayer()
  const isEnabled = useBloc(controller, ({ captions }) => captions.subtitleEnabled)
  const captions = useBloc(controller, ({ captions }) => captions.captions)
  const size = useBloc(captionSettings, ({ captionFontSize }) => captionFontSize)
  // It has no divider as yet, for it may stand alone. The full list below adds one.
  const toggle: Option = {
    item: 'caption_toggle',
    iconAsset: 'ic_caption',
    title: 'caption',
    switchValue: isEnabled,
    onTap: () => captionSettings.toggle(),
  }
  // These returns come after all the hooks, whose number must not differ between renders. There
  // are three outcomes: nothing, the switch alone while captions are off, or the switch with
  // language and size.
  if (!argument.enableSubtitle) return []
  if (!isEnabled) return [toggle]
  return [
    { ...toggle, showDivider: true },
    {
      item: 'caption_language',
      iconAsset: 'ic_language',
      title: 'languages',
      trailingText: listed(
        captions.map(caption => captionLanguageName(caption, text)),
        language,
      ),
      showDivider: true,
      onTap: () => void actions.openMediaSheet('captionSetting'),
    },
    {
      item: 'caption_size',
      iconAsset: 'ic_caption_size',
      title: 'caption_size',
      trailingText: text(size),
      onTap: () => void actions.openMediaSheet('captionFontSize'),
    },
  ]
}

function usePlaybackOptions(): readonly Option[] {
  const { controller, actions, events } = usePlayer()
  const isRepeating = useBloc(controller, ({ loopSetting }) => loopSetting)
  return [
    {
      item: 'repeat',
      iconAsset: 'ic_repeat_one',
      title: 'repeat',
      switchValue: isRepeating,
      // Both calls use the opposite of the value drawn: while it is off, a tap logs "true" and
      // sets repeat to true. The row changes only when the controller reports the new setting.
      onTap: () => {
        events.log('LoopSectionUsed', { enabled: String(!isRepeating) })
        controller.setRepeat(!isRepeating)
      },
      showDivider: true,
    },
    {
      item: 'current_playlist',
      iconAsset: 'ic_playlist',
      title: 'current_playlist',
      onTap: () => void actions.openMediaSheet('queue'),
    },
  ]
}
