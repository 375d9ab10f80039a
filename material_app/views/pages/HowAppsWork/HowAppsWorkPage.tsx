/*
 * Lists the help videos, either those about the app or those about boxes, and plays the one that
 * is tapped. The bloc brings the items, while useGuideVideos keeps track of which url is being
 * fetched, and the rows get both as plain props.
 */
import { howItWorks } from 'material_app/blocs/tutorials/TutorialBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useText } from 'material_app/utils/texts.ts'
import { AnswerPart } from '../../components/Lists/AnswerPart.tsx'
import { useGuideVideos } from '../../components/Media/useGuideVideos.ts'
import { SliverPage } from '../../components/Pages/SliverPage.tsx'
import { NoContentCtaComponent } from '../../components/PlaceHolder/NoContentCtaComponent.tsx'
import { HowAppsWorkItem, WaitingItem } from './HowAppsWorkItem.tsx'
import styles from './HowAppsWorkPage.module.css'

/** Short videos that show how to use the app, or how to learn with boxes. */
export default function HowAppsWorkPage({ args: { isLeitner } }: { args: { isLeitner: boolean } }) {
  const text = useText()
  const help = usePageBloc(() => howItWorks(isLeitner))
  // `awaited` is undefined while nothing is being fetched. It is checked for that before the
  // comparison, as an item without a url would otherwise match and show a spinner.
  const { awaited, play } = useGuideVideos()
  // Undefined items mean that no answer has come, and three placeholders are drawn. An empty list
  // is an answer, and gets the message instead.
  return (
    <SliverPage title={text('how_app_work')}>
      <AnswerPart answer={help}>
        {items =>
          items?.length === 0 ? (
            <NoContentCtaComponent description={text('no_need_hand_txt')} />
          ) : (
            <ul className={styles.items}>
              {items?.map((item, place) => (
                <HowAppsWorkItem
                  key={item.id ?? place}
                  item={item}
                  isOpening={awaited !== undefined && awaited === item.url}
                  onOpen={url => void play(url, { category: text('need_a_hand') })}
                />
              )) ?? [1, 2, 3].map(place => <WaitingItem key={place} />)}
            </ul>
          )
        }
      </AnswerPart>
    </SliverPage>
  )
}
