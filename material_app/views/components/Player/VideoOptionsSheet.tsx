import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { type TextKey, useText } from '../../../utils/texts.ts'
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
  const groups: readonly (readonly [TextKey, readonly Option[]])[] = [
    ['subtitle_and_display_settings', useCaptionOptions()],
    ['playback_and_navigation', usePlaybackOptions()],
  ]
  const told = ({ item, ...option }: Option): LabeledIconTileProps => ({
    ...option,
    onTap: () => {
      events.recordOptionsItem(item)
      option.onTap?.()
    },
  })
  return (
    <>
      <SheetToolbar title={text('player_menu')} onClose={() => actions.closeMediaSheet()} />
      <div className={styles.groups}>
        {groups.map(([title, options]) => (
          <ItemBoxContainer key={title} title={title} items={options.map(told)} duration={200} />
        ))}
      </div>
    </>
  )
}

function useCaptionOptions(): readonly Option[] {
  const text = useText()
  const { controller, actions, captionSettings } = usePlayer()
  const isEnabled = useBloc(controller, ({ captions }) => captions.subtitleEnabled)
  const captions = useBloc(controller, ({ captions }) => captions.captions)
  const size = useBloc(actions, ({ captionFontSize }) => captionFontSize)
  const toggle: Option = {
    item: 'caption_toggle',
    iconAsset: 'ic_caption',
    title: 'caption',
    switchValue: isEnabled,
    onTap: () => captionSettings.toggle(),
  }
  if (!isEnabled) return [toggle]
  return [
    { ...toggle, showDivider: true },
    {
      item: 'caption_language',
      iconAsset: 'ic_language',
      title: 'languages',
      trailingText: captions.map(caption => captionLanguageName(caption, text)).join(', '),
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
  const { controller, events } = usePlayer()
  const isRepeating = useBloc(controller, ({ loopSetting }) => loopSetting)
  return [
    {
      item: 'repeat',
      iconAsset: 'ic_repeat_one',
      title: 'repeat',
      switchValue: isRepeating,
      onTap: () => {
        events.log('LoopSectionUsed', { enabled: String(!isRepeating) })
        controller.setRepeat(!isRepeating)
      },
    },
  ]
}
