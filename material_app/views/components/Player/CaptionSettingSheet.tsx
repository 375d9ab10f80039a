/*
 * Shows whether captions are on and which languages are in use. Both are read from the controller,
 * while changes go out through captionSettings, so the switch and the chips follow the player's
 * state. The languages themselves are picked on another sheet, which the second tile opens.
 */
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { Pressable } from '../Buttons/Pressable.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { SheetToolbar } from '../Sheets/SheetToolbar.tsx'
import { LabeledIconTile } from '../Tiles/LabeledIconTile.tsx'
import { AnimatedSize } from '../Transitions/AnimatedSize.tsx'
import styles from './CaptionSettingSheet.module.css'
import { captionLanguageName } from './captionLanguageName.ts'
import { usePlayer } from './PlayerContext.ts'

/** Captions on or off, and the languages that show. */
export function CaptionSettingSheet() {
  const text = useText()
  const { controller, actions, captionSettings } = usePlayer()
  const isEnabled = useBloc(controller, ({ captions }) => captions.subtitleEnabled)
  // While captions are off this is an empty list, so the chips leave although the controller may
  // still hold its languages. Clearing a chip passes on the rest of this same list: of two
  // languages, one remains. The filter compares objects, not language codes, which works because
  // each chip's caption comes from this very array.
  const shown = useBloc(controller, ({ captions }) => (captions.subtitleEnabled ? captions.captions : []))
  return (
    <>
      <SheetToolbar title={text('choose_other_caption')} onClose={() => actions.closeMediaSheet()} />
      <LabeledIconTile
        iconAsset="ic_caption"
        title="caption"
        switchValue={isEnabled}
        onTap={() => captionSettings.toggle()}
        showDivider
      />
      <LabeledIconTile
        iconAsset="ic_language"
        title="languages"
        trailingText={text('more')}
        onTap={() => void actions.openMediaSheet('captionLanguages')}
      />
      <AnimatedSize duration={370}>
        <div className={styles.chips}>
          {shown.map(caption => (
            <span key={caption.language} className={styles.chip}>
              {captionLanguageName(caption, text)}
              <Pressable
                onPress={() => captionSettings.choose(shown.filter(other => other !== caption))}
                semanticLabel={`${text('clear')}: ${captionLanguageName(caption, text)}`}
                className={styles.clear}
              >
                <CustomAssetPicture asset="ic_clear" size={14} />
              </Pressable>
            </span>
          ))}
        </div>
      </AnimatedSize>
    </>
  )
}
