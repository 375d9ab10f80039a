/*
 * Lets the user pick a free colour for a box and sends that choice to the boxes bloc.
 * `addLeitnerToPlayer` gets the answer with the colours in use, shows the sheet over it and
 * disposes of it when the sheet has closed. The sheet shows a loading sign until the data is
 * there, then mounts `ColorChoice`, whose starting state is worked out from that list. A
 * complaint, known at the start or heard from the request, takes the place of the choice.
 */
import { locator } from 'material_app/start/locator.ts'
import { cssColor } from 'material_app/styles/colors.ts'
import { apiErrorMessage } from 'material_app/utils/apiErrors.ts'
import { type TextKey, useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { Radio, RadioGroup } from 'react-aria-components'
import type { Answer } from 'shared/blocs/bloc/Answer.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Trouble } from 'shared/blocs/bloc/Outcome.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Color } from 'shared/models/color.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import type { SelectedLeitnerColors } from 'shared/models/LeitnerColor.ts'
import { ElevatedButtonTavikComponent } from '../Buttons/ElevatedButtonTavikComponent.tsx'
import { AnswerPart } from '../Lists/AnswerPart.tsx'
import { LoadingWidget } from '../Loading/LoadingWidget.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { showAdaptiveDialog } from '../Sheets/showAdaptiveDialog.ts'
import { TitledSheet } from '../Sheets/TitledSheet.tsx'
import styles from './addLeitnerToPlayer.module.css'
import { LeitnerItem } from './LeitnerItem.tsx'

/**
 * The order counts: the buttons appear in it, and the first colour not in use is the one
 * preselected. The texts name the colours for screen readers.
 */
const palette: ReadonlyMap<Color, TextKey> = new Map([
  [0xfff9371c, 'color_red'],
  [0xfff97c1c, 'color_orange'],
  [0xfff9c81c, 'color_yellow'],
  [0xff41d0b6, 'color_green'],
  [0xff2cadf6, 'color_blue'],
  [0xffda47cc, 'color_pink'],
  [0xff772793, 'color_purple'],
])
/**
 * Has to be a key of `palette`, or no button would appear chosen at the start.
 */
const usualColor: Color = 0xff41d0b6

/** So many boxes mark their words at a time. */
const places = 3

interface Props {
  leitner: Leitner
  used: Answer<SelectedLeitnerColors>
  onClose: () => void
}

/** Lets the user choose the colour in which the player marks the words of a box. */
export async function addLeitnerToPlayer(leitner: Leitner, pageId?: string): Promise<void> {
  // This function owns the answer: the sheet merely reads it, so it must live until the dialog has
  // closed.
  const used = locator().boxes.getUsedColors()
  await showAdaptiveDialog(close => <AddLeitnerToPlayerSheet leitner={leitner} used={used} onClose={close} />, {
    pageId,
  })
  used.dispose()
}

function AddLeitnerToPlayerSheet({ leitner, used, onClose }: Props) {
  const text = useText()
  return (
    <TitledSheet title={text('add_leitner_to_player')}>
      <AnswerPart answer={used}>
        {data =>
          data ? (
            <ColorChoice leitner={leitner} used={data.colors.map(({ color }) => color)} onClose={onClose} />
          ) : (
            <div className={styles.waiting}>
              <LoadingWidget />
            </div>
          )
        }
      </AnswerPart>
    </TitledSheet>
  )
}

function ColorChoice({ leitner, used, onClose }: Omit<Props, 'used'> & { used: readonly Color[] }) {
  const text = useText()
  const { boxes } = locator()
  // With red and green in use, orange, yellow, blue, pink and purple remain, and orange is
  // preselected.
  const free = [...palette.keys()].filter(color => !used.includes(color))
  // The starting value is read on mounting alone. If all colours were in use, it would be
  // undefined.
  const [color, setColor] = useState(used.length ? free[0] : usualColor)
  // Two colours in use still leave a place. With three the complaint stands from the start, and
  // the choice is never drawn.
  const [complaint, setComplaint] = useState(used.length < places ? undefined : text('add_leitner_error'))
  const isAdding = useBloc(boxes, boxes => boxes.isWaiting(leitner.id ?? 0))

  // A refusal, or a failure with status 400, is explained in the sheet itself, with a general text
  // if it brings no message. Other trouble goes to `Bloc.tellUser`, and the choice stays for
  // another try.
  const hear = (trouble: Trouble) => {
    const isRefusal = trouble.kind === 'refused' || trouble.failure.status === 400
    if (!isRefusal) return Bloc.tellUser(trouble)
    const message = trouble.kind === 'refused' ? trouble.message : apiErrorMessage(trouble.failure.body)
    setComplaint(message || text('add_leitner_error'))
  }
  const add = async () => {
    // The sheet closes only after success. Otherwise it stays open, with the complaint if `hear`
    // has set one.
    if (color !== undefined && (await boxes.addToPlayer(leitner, color, hear))) onClose()
  }

  // Nothing clears a complaint, so the one way on from here is to close the sheet.
  if (complaint) {
    return (
      <div className={styles.sheet}>
        <p role="alert" className={styles.complaint}>
          <CustomAssetPicture asset="ic_danger" />
          {complaint}
        </p>
        <ElevatedButtonTavikComponent label={text('ok')} onPressed={onClose} />
      </div>
    )
  }
  // Radio values are strings, so a colour goes out through `String` and comes back through
  // `Number`: 0xff41d0b6 travels as "4282503350".
  return (
    <div className={styles.sheet}>
      <LeitnerItem leitner={leitner} />
      <p className={styles.question}>{text('add_leitner_desc')}</p>
      <RadioGroup
        aria-label={text('add_leitner_desc')}
        value={String(color)}
        onChange={chosen => setColor(Number(chosen))}
        className={styles.colors}
      >
        {free.map(each => (
          <Radio
            key={each}
            value={String(each)}
            aria-label={text(palette.get(each) ?? 'color_green')}
            className={styles.color}
            style={{ color: cssColor(each) }}
          >
            <span className={styles.dot}>
              <CustomAssetPicture asset="ic_single_accept" size={20} />
            </span>
          </Radio>
        ))}
      </RadioGroup>
      <ElevatedButtonTavikComponent label={text('save')} isLoading={isAdding} onPressed={add} />
    </div>
  )
}
