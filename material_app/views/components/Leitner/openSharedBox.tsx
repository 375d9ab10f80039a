/*
 * Reads a box id and a sharer's code from a link, shows what the box holds and lets the user open
 * it or take it over. The sheet follows one answer, which `openSharedBox` creates and disposes of.
 * Accepting closes the sheet with true, but the box isn't accepted at once: that is left to the
 * callback given to the banner, which first checks in `decisions` that no later acceptance of the
 * same box has replaced it.
 */
import type { IconName } from 'material_app/assets/icons.ts'
import { decoded } from 'material_app/router/matchAddress.ts'
import { currentRootSegment } from 'material_app/router/navigation.ts'
import { locator } from 'material_app/start/locator.ts'
import { formatDateLabel } from 'material_app/utils/formatters.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import { isMixed, textDirectionOfText } from 'material_app/utils/textDirection.ts'
import { counted, useLanguage, useText } from 'material_app/utils/texts.ts'
import type { ReactNode } from 'react'
import type { Answer } from 'shared/blocs/bloc/Answer.ts'
import { isGone } from 'shared/blocs/bloc/Outcome.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { toDate } from 'shared/models/fields.ts'
import type { IncomeShareData } from 'shared/models/IncomeShareData.ts'
import { photoUrlForRatio } from 'shared/models/Photo.ts'
import { leitnerRouteSegment } from 'shared/models/routePaths.ts'
import { sideBySide } from 'shared/utils/texts.ts'
import { showSharedBoxBanner } from '../Banners/showMiniBanner.tsx'
import { ButtonPair } from '../Buttons/ButtonPair.tsx'
import { ElevatedButtonTavikComponent } from '../Buttons/ElevatedButtonTavikComponent.tsx'
import { OutlineButtonTavikComponent } from '../Buttons/OutlineButtonTavikComponent.tsx'
import { AnswerPart } from '../Lists/AnswerPart.tsx'
import { LoadingWidget } from '../Loading/LoadingWidget.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { CustomNetworkImage } from '../Pictures/CustomNetworkImage.tsx'
import { LeitnerPlaceHolder } from '../PlaceHolder/LeitnerPlaceHolder.tsx'
import { showAdaptiveDialog } from '../Sheets/showAdaptiveDialog.ts'
import { TitledSheet } from '../Sheets/TitledSheet.tsx'
import { useCloseSheet } from '../Sheets/useCloseSheet.ts'
import styles from './openSharedBox.module.css'

/** By box: who opens a link twice decides anew, and what they said before no longer counts. */
const decisions = new Map<number, symbol>()

/** Offers the box of a link such as "/leitners/12/shared-by/abc". */
export async function openSharedBox(link: string, pageId?: string): Promise<void> {
  // The id is digits only, and the code ends at the next slash, question mark or hash:
  // "/leitners/12/shared-by/abc?x=1" gives "12" and "abc". A link that doesn't match leaves `id`
  // undefined, and nothing is shown.
  const [, id, sharer = ''] = /leitners\/(\d+)\/shared-by\/([^/?#]+)/.exec(link) ?? []
  if (!id) return
  const code = decoded(sharer)
  const { boxes } = locator()
  // Each symbol is unique, so two openings of the same link can be told apart even though id and
  // code are equal.
  const [leitnerId, decision] = [Number(id), Symbol()]
  const answer = boxes.askShared(leitnerId, code)
  const isWanted = await showAdaptiveDialog<boolean>(
    close => <IncomeShareLeitnerSheet answer={answer} onAccept={() => close(true)} />,
    { pageId },
  )
  // The sheet has closed by now, so nothing of it reads the answer any more. This comes before the
  // check below so that a dismissed sheet gives its answer up too.
  answer.dispose()
  // A dismissal records nothing, so an earlier acceptance of this box still holds.
  if (!isWanted) return
  // Replaces the symbol of an earlier acceptance. If box 12 is accepted twice, the callback of the
  // first banner finds the second symbol and does nothing, and that of the second calls
  // `boxes.accept`.
  decisions.set(leitnerId, decision)
  void showSharedBoxBanner(async () =>
    decisions.get(leitnerId) === decision ? boxes.accept(leitnerId, code) : undefined,
  )
}

/** The user has it already. A box of type "user" may be the friend's own. */
const isKnown = ({ type, added_before }: IncomeShareData) => type === 'admin' || added_before

interface Props {
  answer: Answer<IncomeShareData>
  onAccept: () => void
}

function IncomeShareLeitnerSheet({ answer, onAccept }: Props) {
  const text = useText()
  // Ready-made boxes name no sharer, nor is there a name before the data has come. In both cases
  // the title is the plain word for a box.
  const name = useBloc(answer, ({ data }) => (data && data.type !== 'admin' ? data.shared_by?.fullname : undefined))
  // A box that is gone gets a text of its own in place of `AnswerPart`, so the sheet says that it
  // wasn't found.
  const isBoxGone = useBloc(answer, ({ trouble }) => isGone(trouble))
  return (
    <TitledSheet
      title={
        name ? (
          <span data-mixed={isMixed(text('share_leitner_title', { name }))} data-private className={styles.title}>
            {text('share_leitner_title', { name })}
          </span>
        ) : (
          text('leitner')
        )
      }
    >
      {isBoxGone ? (
        <p className={styles.place}>{text('shared_leitner_not_found')}</p>
      ) : (
        <AnswerPart answer={answer}>
          {box =>
            box ? (
              <div className={styles.sheet}>
                <Summary box={box} />
                <Choice box={box} onAccept={onAccept} />
              </div>
            ) : (
              <div className={styles.place}>
                <LoadingWidget />
              </div>
            )
          }
        </AnswerPart>
      )}
    </TitledSheet>
  )
}

/**
 * Draws the cover and the facts that are known. A missing fact leaves out its whole line, icon
 * included.
 */
function Summary({ box }: { box: IncomeShareData }) {
  const text = useText()
  const language = useLanguage()
  const { kind } = useScreen()
  const { id, name, type, image, lesson_count: parts, word_count: words, shared_by_count: users, updated_at } = box
  // Zero categories are treated like an unknown number and not mentioned, whereas a word count of
  // zero is handed on as it is.
  const counts = sideBySide(counted(text, 'x_categories', parts || undefined), counted(text, 'x_words', words))
  // The number of users is turned into a boolean before it guards its line, because React would
  // print a bare 0.
  return (
    <div className={styles.summary}>
      <span className={styles.cover}>
        <CustomNetworkImage
          url={photoUrlForRatio(image, 'vertical', kind)}
          ratioType="vertical"
          borderRadius={8}
          placeholderChild={<LeitnerPlaceHolder colorIndex={id} isUserBox={false} title={name} fontSize={10} />}
        />
      </span>
      <div className={styles.facts}>
        <strong className={styles.name} data-private>
          <bdi dir={textDirectionOfText(name)}>{name}</bdi>
        </strong>
        {counts && <Fact icon="ic_word_box">{counts}</Fact>}
        {updated_at && (
          <Fact icon="ic_calendar">
            {text('latest_update', { date: formatDateLabel(toDate(updated_at), language) })}
          </Fact>
        )}
        {type !== 'admin' && !!users && <Fact icon="ic_profile_2user">{text('shared_with', { count: users })}</Fact>}
      </div>
    </div>
  )
}

const Fact = ({ icon, children }: { icon: IconName; children: ReactNode }) => (
  <span className={styles.fact}>
    <CustomAssetPicture asset={icon} size={16} />
    {children}
  </span>
)

/** What the user has is opened, everything else can be taken over. */
function Choice({ box, onAccept }: Omit<Props, 'answer'> & { box: IncomeShareData }) {
  const { id, type } = box
  const text = useText()
  // Closes without accepting. Both the link to the page and the dismissal use it, and just
  // `onAccept` closes the sheet with true.
  const close = useCloseSheet()
  // A ready-made box opens under the root the user is in at the moment, the others under
  // `leitnerRoot`.
  const root = type === 'admin' ? currentRootSegment() : 'leitnerRoot'
  // A box without a type is addressed as a shared one, in line with the root chosen above.
  const page = `/${root}/${leitnerRouteSegment(id, type ?? 'shared')}`
  return (
    <ButtonPair>
      {isKnown(box) ? (
        <ElevatedButtonTavikComponent
          label={text(type === 'shared' ? 'view_on_shared_leitner' : 'view_leitner')}
          href={page}
          onPressed={close}
        />
      ) : (
        <ElevatedButtonTavikComponent label={text('save_on_shared_leitner')} onPressed={onAccept} />
      )}
      <OutlineButtonTavikComponent label={text('dismiss')} onPressed={close} />
    </ButtonPair>
  )
}
