/*
 * Shows the words of a film, episode or video, with a button that starts an exam and, where there
 * is a choice, a picker for the part. One KnowledgeMapBloc holds the seasons or playlists, the
 * choice and the words, and the components below read them from it. Where there are seasons or
 * playlists, their answer has to come before the words are drawn; otherwise the page goes straight
 * to them. A pick goes back into the bloc through map.choose.
 */
import { KnowledgeMapBloc } from 'material_app/blocs/learning/KnowledgeMapBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { playlistEpisodeTitle } from 'shared/models/StreamChannel.ts'
import { seasonEpisodeTitle } from 'shared/models/seriesTexts.ts'
import type { Word } from 'shared/models/Word.ts'
import { StartExamButton } from '../../components/Leitner/StartExamButton.tsx'
import { useLearningChange } from '../../components/Leitner/useLearningChange.ts'
import { AnswerPart } from '../../components/Lists/AnswerPart.tsx'
import { SliverPage } from '../../components/Pages/SliverPage.tsx'
import { NoContentCtaComponent } from '../../components/PlaceHolder/NoContentCtaComponent.tsx'
import { GroupPicker } from '../../components/Selection/GroupPicker.tsx'
import { playlistGroups, seasonGroups } from '../../components/Selection/mediaGroups.ts'
import { LeitnerViewToggler } from '../../components/Tiles/LeitnerViewToggler.tsx'
import { WordItems, WordPlaces } from '../../components/Words/WordItems.tsx'
import styles from './KnowledgeMap.module.css'

/**
 * Taken from the constructor, so the page's arguments follow those of the bloc when they change.
 */
type Args = ConstructorParameters<typeof KnowledgeMapBloc>[0]

/** The user's words that are heard in one film, or in an episode or video that can be chosen. */
export default function MediaKnowledgePage({ args }: { args: Args }) {
  const text = useText()
  const map = usePageBloc(() => new KnowledgeMapBloc(args))
  // Until there is a part to choose, nobody knows whose words are meant.
  const words = (groups: unknown) => (groups ? <WordsOfPart map={map} /> : <WordPlaces count={5} />)
  return (
    <SliverPage title={text('learn_from_this_video')}>
      {map.seasons ? (
        <AnswerPart answer={map.seasons}>{words}</AnswerPart>
      ) : map.playlists ? (
        <AnswerPart answer={map.playlists}>{words}</AnswerPart>
      ) : (
        <WordsOfPart map={map} />
      )}
    </SliverPage>
  )
}

function WordsOfPart({ map }: { map: KnowledgeMapBloc }) {
  const text = useText()
  // A change in learning has the words loaded again. Nothing here waits for that load, so void
  // drops its promise.
  useLearningChange(
    () => void map.words.load({ quiet: true }),
    ({ takenOfMany }) => takenOfMany,
  )
  const start = useBloc(map, ({ examStart }) => examStart)
  // Either list is undefined until its answer has data. Seasons go first: without them, title and
  // picker use the playlists, or an empty array where there are none either, as with a single
  // film.
  const { chosen, seasons, playlists } = useBloc(map, ({ chosen, seasons, playlists }) => ({
    chosen,
    seasons: seasons?.data?.seasons,
    playlists: playlists?.data?.playlists,
  }))
  // Both are undefined before a choice. The title functions then get undefined as a whole, not an
  // object with empty fields.
  const { groupId, itemId: id } = chosen ?? {}
  const title = seasons
    ? seasonEpisodeTitle(seasons, chosen && { id, season_id: groupId }, text)
    : playlistEpisodeTitle(playlists ?? [], chosen && { id, playlist_id: groupId }, text)
  // Without a choice there is no picker, and without a title the heading is just the text for
  // words.
  return (
    <>
      <div className={styles.start}>
        <StartExamButton start={start} from="mediaKnowledgeMapPage" />
      </div>
      {chosen && (
        <div className={styles.choice}>
          {text('common_words')}
          <GroupPicker
            label={title}
            groups={seasons ? seasonGroups(seasons, text) : playlistGroups(playlists ?? [], text)}
            selected={chosen.itemId}
            selectedGroup={chosen.groupId}
            onSelected={(itemId = 0, groupId) => map.choose({ groupId: Number(groupId), itemId })}
          />
        </div>
      )}
      <LeitnerViewToggler title={title ? text('word_of_x', { media: title }) : text('words')} />
      <AnswerPart answer={map.words}>
        {words => (words ? <Words words={words} /> : <WordPlaces count={5} />)}
      </AnswerPart>
    </>
  )
}

function Words({ words: read }: { words: readonly Word[] }) {
  const text = useText()
  // Keeps the words for which the shared word store gives something, so a word that the store
  // drops leaves the list without a new load. The check for the empty text has to use this outcome
  // and not the words as read: five may have been read and none be left.
  const words = useBloc(locator().words, words => read.filter(word => words.of(word)))
  return words.length ? (
    <WordItems words={words} hasDetails />
  ) : (
    <NoContentCtaComponent description={text('no_common_words')} />
  )
}
