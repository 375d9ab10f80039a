import type { NewWordBloc } from 'material_app/blocs/NewWordBloc.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useEffect, useState } from 'react'
import { FileTrigger } from 'react-aria-components'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { ButtonPair } from '../../components/Buttons/ButtonPair.tsx'
import { FilledButtonTavikComponent } from '../../components/Buttons/FilledButtonTavikComponent.tsx'
import { OutlineButtonTavikComponent } from '../../components/Buttons/OutlineButtonTavikComponent.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { cropPicture } from '../../components/Pictures/cropPicture.ts'
import styles from './LeitnerAddWordPage.module.css'

/** The picture that goes with the new word. */
export function PhotoSection({ bloc }: { bloc: NewWordBloc }) {
  const text = useText()
  const photo = useBloc(bloc, ({ photo }) => photo)
  const address = useAddressOf(photo)
  const pick = async (files: FileList | null) => {
    const [file] = files ?? []
    const photo = file && (await cropPicture(file, { aspect: 16 / 9 }))
    if (photo) bloc.change({ photo })
  }
  return (
    <section className={styles.section}>
      <ButtonPair>
        <FileTrigger acceptedFileTypes={['image/*']} onSelect={pick}>
          <FilledButtonTavikComponent
            label={text(photo ? 'edit_photo' : 'add_a_photo')}
            leading={<CustomAssetPicture asset="ic_add_photo" size={20} />}
            onPressed={() => undefined}
          />
        </FileTrigger>
        {photo && (
          <OutlineButtonTavikComponent
            label={text('delete_photo')}
            icon={<CustomAssetPicture asset="ic_delete" size={20} />}
            onPressed={() => bloc.change({ photo: undefined })}
          />
        )}
      </ButtonPair>
      {address && <img src={address} alt="" className={styles.photo} />}
    </section>
  )
}

function useAddressOf(file: Blob | undefined): string | undefined {
  const [address, setAddress] = useState<string>()
  useEffect(() => {
    if (!file) return setAddress(undefined)
    const made = URL.createObjectURL(file)
    setAddress(made)
    return () => URL.revokeObjectURL(made)
  }, [file])
  return address
}
