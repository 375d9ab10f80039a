/*
 * Offers covers as a radio group in a sheet and hands the url of the chosen one to onSave. The
 * choice is first derived from the picture that the thing has already, and a press on a radio
 * overrides that. The answer with the covers is read in two places: useBloc finds the starting
 * choice, and AnswerPart draws the waiting, empty or filled list.
 */
import { useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { Radio, RadioGroup } from 'react-aria-components'
import type { Answer } from 'shared/blocs/bloc/Answer.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { LeitnerCover } from 'shared/models/Leitner.ts'
import type { Photo } from 'shared/models/Photo.ts'
import { ElevatedButtonTavikComponent } from '../Buttons/ElevatedButtonTavikComponent.tsx'
import { AnswerPart } from '../Lists/AnswerPart.tsx'
import { LoadingWidget } from '../Loading/LoadingWidget.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { CustomNetworkImage } from '../Pictures/CustomNetworkImage.tsx'
import { TitledSheet } from '../Sheets/TitledSheet.tsx'
import styles from './CoverSheet.module.css'

interface Props {
  covers: Answer<readonly LeitnerCover[]>
  /** What has a cover already begins with it. */
  pictures?: readonly Photo[]
  /**
   * Closing the sheet is up to the caller, since nothing here does it after a save.
   */
  onSave: (url: string) => Promise<unknown>
}

/** The covers that the backend offers. */
export function CoverSheet({ covers, pictures, onSave }: Props) {
  const text = useText()
  const [choice, setChoice] = useState<string>()
  const [isSaving, setSaving] = useState(false)
  const offered = useBloc(covers, ({ data }) => data)
  // Only the last part of the path counts: '/boxes/sea.webp' gives 'sea.webp', which selects the
  // cover of that name wherever its own url points.
  const fileName = pictures?.[0]?.url?.split('/').at(-1)
  // Stays undefined while the covers load or when none matches, and then the save button is
  // disabled. Once the user has chosen, later changes of the covers don't move the choice.
  const chosen = choice ?? offered?.find(({ name }) => name === fileName)?.url
  const save = async () => {
    if (!chosen) return
    setSaving(true)
    await onSave(chosen)
    setSaving(false)
  }
  return (
    <TitledSheet
      title={text('choose_photo')}
      footer={
        <ElevatedButtonTavikComponent label={text('save')} enabled={!!chosen} isLoading={isSaving} onPressed={save} />
      }
    >
      <AnswerPart answer={covers}>
        {data => {
          // Missing data means that the answer is still to come, while an empty list is an answer
          // with nothing to offer.
          if (!data) return <LoadingWidget />
          if (!data.length) return <p className={styles.none}>{text('no_covers_available')}</p>
          return (
            <RadioGroup
              aria-label={text('choose_photo')}
              value={chosen ?? null}
              onChange={setChoice}
              className={styles.covers}
            >
              {data.map(({ url }, index) => (
                <Radio
                  key={url}
                  value={url}
                  aria-label={text('picture_number', { number: index + 1 })}
                  className={styles.cover}
                >
                  <CustomNetworkImage url={url} ratioType="horizontal" borderRadius={8} />
                  <span className={styles.veil}>
                    <CustomAssetPicture asset="ic_single_accept" size={32} />
                  </span>
                </Radio>
              ))}
            </RadioGroup>
          )
        }}
      </AnswerPart>
    </TitledSheet>
  )
}
