/*
 * Lets the viewer pick how large captions are. The size is kept in captionSettings, not here: a
 * press on a tile goes straight to changeFontSize, and the subscription brings the new value back
 * to mark the tile.
 */
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { ElevatedButtonTavikComponent } from '../Buttons/ElevatedButtonTavikComponent.tsx'
import { CustomRadioListTile } from '../Selection/CustomRadioListTile.tsx'
import { RadioTileGroup } from '../Selection/RadioTileGroup.tsx'
import { SheetToolbar } from '../Sheets/SheetToolbar.tsx'
import styles from './PlayerChoices.module.css'
import { usePlayer } from './PlayerContext.ts'

/**
 * Each entry is the tile's value and also the key of its label among the texts.
 */
const sizes = ['large', 'medium', 'small'] as const

/** Each choice shows at once. */
export function CaptionFontSizeSheet() {
  const text = useText()
  const { actions, captionSettings } = usePlayer()
  const size = useBloc(captionSettings, ({ captionFontSize }) => captionFontSize)
  // Neither button stores or undoes anything, so closing from the toolbar keeps the choice as
  // well.
  const close = () => actions.closeMediaSheet()
  return (
    <>
      <SheetToolbar title={text('caption_size')} onClose={close} />
      <RadioTileGroup
        label={text('caption_size')}
        groupValue={size}
        onChanged={chosen => captionSettings.changeFontSize(chosen)}
        className={styles.choices}
      >
        {sizes.map(each => (
          <CustomRadioListTile key={each} value={each} title={text(each)} />
        ))}
      </RadioTileGroup>
      <div className={styles.save}>
        <ElevatedButtonTavikComponent label={text('save')} onPressed={close} height={56} />
      </div>
    </>
  )
}
