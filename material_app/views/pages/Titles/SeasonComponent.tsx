/*
 * Lists the episodes of the selected season, below a menu for the season and one for the order.
 * Both choices live in `SeriesBloc`: the menus call it, and the list draws whatever
 * `bloc.episodes` holds. The number of the season is passed down to the rows, because the name of
 * an episode is made with it.
 */
import type { EpisodeOrderType, SeriesBloc } from 'material_app/blocs/titles/SeriesBloc.ts'
import { useLanguage, useText } from 'material_app/utils/texts.ts'
import { useCallback } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Episode } from 'shared/models/Series.ts'
import { episodeName, seasonName } from 'shared/models/seriesTexts.ts'
import { AnswerPart } from '../../components/Lists/AnswerPart.tsx'
import { PagedPart } from '../../components/Lists/PagedPart.tsx'
import { PickerMenu } from '../../components/Menus/PickerMenu.tsx'
import { TavikPopupMenuButton } from '../../components/Menus/TavikPopupMenuButton.tsx'
import { WindowedList } from '../../components/Pages/WindowedList.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import styles from './PartRow.module.css'
import { PartRow, PartRowsToCome } from './PartRow.tsx'
import { usePlayEpisode } from './usePlayEpisode.ts'

/** The episodes of one season, which can be chosen. */
export function SeasonComponent({ bloc }: { bloc: SeriesBloc }) {
  const text = useText()
  // Kept in the bloc apart from the list of seasons, which gives three cases below: a selected
  // season shows its menus and episodes, seasons without a selected one show the text for no
  // episodes, and with neither the skeleton rows stand in.
  const selected = useBloc(bloc, ({ selectedSeason }) => selectedSeason)
  // Empty until the answer comes. The selected season is found in it by id, and its place counts
  // from 0 in the label as in the options, so both give it the same name.
  const seasons = useBloc(bloc.seasons, ({ data }) => data?.seasons) ?? []
  return (
    <div className={styles.tab}>
      <AnswerPart answer={bloc.seasons}>
        {data =>
          data && !selected ? (
            <p>{text('no_episodes')}</p>
          ) : selected ? (
            <>
              <div className={styles.choices}>
                <PickerMenu
                  label={seasonName(
                    selected,
                    seasons.findIndex(({ id }) => id === selected.id),
                    text,
                  )}
                  options={seasons.map((season, place) => ({ value: season, label: seasonName(season, place, text) }))}
                  selected={selected}
                  onSelected={season => bloc.selectSeason(season)}
                />
                <SortMenu bloc={bloc} />
              </div>
              <Episodes bloc={bloc} season={selected.number} />
            </>
          ) : (
            <PartRowsToCome />
          )
        }
      </AnswerPart>
    </div>
  )
}

/**
 * The order is handed to the bloc, which loads again. Turning round the rows that are here would
 * not do: the list comes in pages, so the last episodes may not be loaded yet.
 */
function SortMenu({ bloc }: { bloc: SeriesBloc }) {
  const text = useText()
  const order = useBloc(bloc, ({ episodeOrder }) => episodeOrder)
  return (
    <TavikPopupMenuButton<EpisodeOrderType>
      entryBuilder={() => [
        { value: 'asc', label: text('episode_order_asc') },
        { value: 'desc', label: text('episode_order_desc') },
      ]}
      onEntrySelected={order => bloc.setEpisodeOrderingAndReload(order)}
      initialValue={order}
      tooltipMessage=""
      buttonPadding={8}
    >
      <span className={styles.choice}>
        {text('sort')}
        <CustomAssetPicture asset="ic_bars_arrow_up" />
      </span>
    </TavikPopupMenuButton>
  )
}

/**
 * `season` is the number of the season, not its id. It is used for naming the episodes and has no
 * say in which ones are loaded.
 */
interface EpisodesProps {
  bloc: SeriesBloc
  season: number | undefined
}

function Episodes({ bloc, season }: EpisodesProps) {
  const text = useText()
  // `season` has to be among the dependencies: after a change from season 1 to season 2 an old
  // function would go on naming the rows with 1.
  const draw = useCallback(
    (episode: Episode) => <EpisodeRow bloc={bloc} season={season} episode={episode} />,
    [bloc, season],
  )
  return (
    <PagedPart list={bloc.episodes} waiting={<PartRowsToCome />} empty={text('no_episodes')}>
      {episodes => (
        <WindowedList items={episodes} itemKey={bloc.episodes.keyOf} gap={16}>
          {draw}
        </WindowedList>
      )}
    </PagedPart>
  )
}

/**
 * The title made here replaces the part's own in the row, since `PartRow` does not know the
 * season.
 */
function EpisodeRow({ bloc, season, episode }: EpisodesProps & { episode: Episode }) {
  const text = useText()
  const language = useLanguage()
  const play = usePlayEpisode(bloc)
  const title = episodeName(episode, season, text, language)
  return <PartRow part={episode} title={title} onWatch={() => play(episode, true)} />
}
