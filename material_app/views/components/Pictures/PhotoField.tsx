/*
 * Offers a button to pick a photo and, once there is one, a second button to delete it and a
 * preview below. It keeps no photo itself: picks and removals go to the caller, and what comes
 * back as a prop decides the labels and the preview.
 */
import { useText } from 'material_app/utils/texts.ts'
import { useEffect, useState } from 'react'
import { FileTrigger } from 'react-aria-components'
import { ButtonPair } from '../Buttons/ButtonPair.tsx'
import { FilledButtonTavikComponent } from '../Buttons/FilledButtonTavikComponent.tsx'
import { OutlineButtonTavikComponent } from '../Buttons/OutlineButtonTavikComponent.tsx'
import { CustomAssetPicture } from './CustomAssetPicture.tsx'
import styles from './PhotoField.module.css'

interface Props {
  /**
   * A new Blob object gets a new address, even if its content is the same.
   */
  photo: Blob | undefined
  onPicked: (file: File) => void
  onRemoved: () => void
  /** The photo that was picked is being made ready. */
  isBusy?: boolean
}

/** A photo that goes with something else: chosen, seen, exchanged and taken away. */
export function PhotoField({ photo, onPicked, onRemoved, isBusy = false }: Props) {
  const text = useText()
  const address = useAddressOf(photo)
  return (
    <>
      <ButtonPair>
        <FileTrigger acceptedFileTypes={['image/*']} onSelect={files => files?.[0] && onPicked(files[0])}>
          <FilledButtonTavikComponent
            label={text(photo ? 'edit_photo' : 'add_a_photo')}
            leading={<CustomAssetPicture asset="ic_add_photo" size={20} />}
            width={Number.POSITIVE_INFINITY}
            onPressed={() => undefined}
            isLoading={isBusy}
          />
        </FileTrigger>
        {photo && (
          <OutlineButtonTavikComponent
            label={text('delete_photo')}
            icon={<CustomAssetPicture asset="ic_delete" size={20} />}
            onPressed={isBusy ? undefined : onRemoved}
          />
        )}
      </ButtonPair>
      {address && <img src={address} alt="" className={styles.photo} />}
    </>
  )
}

/**
 * Gives a file an address that an img can show. It is set in an effect, so the first render has
 * none yet.
 */
function useAddressOf(file: Blob | undefined): string | undefined {
  const [address, setAddress] = useState<string>()
  useEffect(() => {
    if (!file) return setAddress(undefined)
    const made = URL.createObjectURL(file)
    setAddress(made)
    // Runs when the file changes or the field goes away. Without it the browser would hold on to
    // each blob as long as the document lives.
    return () => URL.revokeObjectURL(made)
  }, [file])
  return address
}
