/*
 * Shows a picture behind a crop frame and hands the chosen part back when the user saves. The
 * cropper reports each move and zoom into state and gets both back as props, while the slider
 * below writes to the same zoom. When a movement ends, the cropper gives the area in pixels, which
 * waits in state until the footer button passes it to onDone.
 */
import { useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import Cropper, { type Area } from 'react-easy-crop'
import { FilledButtonTavikComponent } from '../Buttons/FilledButtonTavikComponent.tsx'
import { TitledSheet } from '../Sheets/TitledSheet.tsx'
import styles from './CropSheet.module.css'
import type { CropOptions } from './cropPicture.ts'

interface Props extends CropOptions {
  /**
   * Only its address goes to the cropper, so that must stay valid while the sheet is open.
   */
  picture: HTMLImageElement
  /** Gets the chosen part, in pixels of the picture. */
  onDone: (area: Area) => void
}

const mostZoom = 4

/** A picture behind a frame: fingers, mouse and keys move it and make it larger. */
export function CropSheet({ picture, aspect, isRound, onDone }: Props) {
  const text = useText()
  const [crop, setCrop] = useState({ x: 0, y: 0 })
  const [zoom, setZoom] = useState(1)
  // Undefined until the cropper has reported for the first time. Until then the save button stays
  // disabled.
  const [area, setArea] = useState<Area>()
  return (
    <TitledSheet
      title={text('edit_picture')}
      className={styles.sheet}
      footer={
        <FilledButtonTavikComponent
          label={text('save')}
          width={Number.POSITIVE_INFINITY}
          enabled={area !== undefined}
          onPressed={() => area && onDone(area)}
        />
      }
    >
      <div dir="ltr" className={styles.picture}>
        <Cropper
          image={picture.src}
          aspect={aspect}
          cropShape={isRound ? 'round' : 'rect'}
          crop={crop}
          onCropChange={setCrop}
          zoom={zoom}
          maxZoom={mostZoom}
          onZoomChange={setZoom}
          onCropComplete={(_, pixels) => setArea(pixels)}
        />
      </div>
      <label className={styles.zoom}>
        {text('move_it_and_scale')}
        <input
          type="range"
          min={1}
          max={mostZoom}
          step={0.05}
          value={zoom}
          onChange={event => setZoom(Number(event.target.value))}
        />
      </label>
    </TitledSheet>
  )
}
