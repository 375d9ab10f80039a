/*
 * Asks for one word by its ids and shows it as a card, under a bar with a close button and the
 * menu. One request feeds the page name, the label, the menu and the card. Until the word is
 * there, the page can already be closed, but it has no menu.
 */
import { PostHogAnalyticsEventRepository as events } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import { usePage, usePageBloc } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { lastRouteOfWord } from 'material_app/utils/lastRoute.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { Word } from 'shared/models/Word.ts'
import { Pressable } from '../../components/Buttons/Pressable.tsx'
import { AnswerPart } from '../../components/Lists/AnswerPart.tsx'
import { LoadingWidget } from '../../components/Loading/LoadingWidget.tsx'
import { usePageName } from '../../components/Pages/PageName.ts'
import { ScrollArea } from '../../components/Pages/ScrollArea.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { WordCard } from './WordCard.tsx'
import styles from './WordInfoPage.module.css'
import { WordMenu } from './WordMenu.tsx'

/**
 * The two ids say which word to ask for. The two flags are only passed on to WordMenu, which
 * decides by them what it offers.
 */
interface Args {
  readonly leitnerId: number
  readonly wordId: number
  /** Opened in one of the user's boxes, or in one that was shared with them. */
  readonly isUserBox: boolean
  /** Shows the categories of the word at once. */
  readonly opensCategories: boolean
}

/** One word of a box. What it holds reads from left to right in every language of the app. */
export default function WordInfoPage({ args: { leitnerId, wordId, ...about } }: { args: Args }) {
  const text = useText()
  const { address, close } = usePage()
  // The event is logged in the factory, next to the request, so it belongs to the making of the
  // bloc and not to each render.
  const answer = usePageBloc(() => {
    events.logEvent('WordInfoPageOpened', {
      leitner_id: String(leitnerId),
      word_id: String(wordId),
      last_route: lastRouteOfWord(address),
    })
    // Only the ids are filled in: the text and the meaning come with the answer.
    return locator().words.ask(Word.create({ id: wordId, leitner_id: leitnerId }))
  })
  // Undefined until the data is there. The label of the page then falls back to a general text.
  const word = useBloc(answer, ({ data }) => data)
  usePageName(word?.word)
  return (
    <main aria-label={word?.word ?? text('word_info')} className={styles.page}>
      <ScrollArea>
        <div dir="ltr" className={styles.content}>
          <div className={styles.bar}>
            <Pressable onPress={close} semanticLabel={text('close')} className={styles.round}>
              <CustomAssetPicture asset="ic_clear" size={20} />
            </Pressable>
            {word && <WordMenu word={word} {...about} />}
          </div>
          <AnswerPart answer={answer}>
            {word => (word ? <WordCard word={word} /> : <LoadingWidget fullHeight />)}
          </AnswerPart>
        </div>
      </ScrollArea>
    </main>
  )
}
