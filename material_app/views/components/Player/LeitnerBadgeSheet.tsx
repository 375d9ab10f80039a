/*
 * Shows the word box whose badge was pressed, together with the film and the number of words they
 * share. The badge arrives through the player's actions, where it was put before the sheet opened;
 * its id then loads the box and forms the address of the knowledge page. From here the user either
 * leaves for that page or goes on watching, and each way tidies up the player differently.
 */
import { playedWhole } from 'material_app/blocs/player/playedTitle.ts'
import { hasDrawer } from 'material_app/models/PlayerLayout.ts'
import { pathOf } from 'material_app/router/navigation.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { cssColor } from 'material_app/styles/colors.ts'
import { formatDateLabel } from 'material_app/utils/formatters.ts'
import { cutText } from 'material_app/utils/textDirection.ts'
import { useLanguage, useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { toDate } from 'shared/models/fields.ts'
import { Leitner } from 'shared/models/Leitner.ts'
import type { LeitnerColor } from 'shared/models/LeitnerColor.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { ButtonPair } from '../Buttons/ButtonPair.tsx'
import { ElevatedButtonTavikComponent } from '../Buttons/ElevatedButtonTavikComponent.tsx'
import { OutlineButtonTavikComponent } from '../Buttons/OutlineButtonTavikComponent.tsx'
import { LeitnerItem } from '../Leitner/LeitnerItem.tsx'
import { AnswerPart } from '../Lists/AnswerPart.tsx'
import { useReadAgain } from '../Lists/useReadAgain.ts'
import { LoadingWidget } from '../Loading/LoadingWidget.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { SheetToolbar } from '../Sheets/SheetToolbar.tsx'
import styles from './LeitnerBadgeSheet.module.css'
import { usePlayer } from './PlayerContext.ts'

/** The box behind a badge, and what it has to do with the film. */
export function LeitnerBadgeSheet() {
  const text = useText()
  const { actions } = usePlayer()
  // Keyed by its id below, so another badge mounts a new BoxOfBadge instead of reusing the state
  // of the former box.
  const badge = useBloc(actions, ({ selectedBadge }) => selectedBadge)
  return (
    <>
      <SheetToolbar title={text('leitners')} onClose={() => actions.closeMediaSheet()} />
      {badge && <BoxOfBadge key={badge.id} badge={badge} />}
    </>
  )
}

function BoxOfBadge({ badge: { id = 0, color, count } }: { badge: LeitnerColor }) {
  const text = useText()
  const { controller, actions } = usePlayer()
  // The id is part of the key, which keeps the blocs of different boxes apart on the same page.
  const box = usePageBloc(() => locator().boxes.ask(Leitner.create({ id })), `box ${id}`)
  const knowledge = useKnowledgeMap(id)
  useReadAgain(box, () => box.load({ quiet: true }))
  // Runs along with the link that the button also carries, so it only has to deal with full screen
  // and not with the way to the page.
  const leave = () => {
    // A drawer may stay open: it does no harm when the user comes back.
    if (actions.isFullScreen || !hasDrawer(actions.layout)) actions.exitFullScreen()
  }
  // The sheet closes without waiting for play() to settle.
  const watch = () => {
    void controller.play()
    actions.closeMediaSheet()
  }
  return (
    <div className={styles.sheet}>
      <AnswerPart answer={box} isPartOfList>
        {leitner => (leitner ? <LeitnerItem leitner={leitner} /> : <LoadingWidget />)}
      </AnswerPart>
      <div className={styles.facts}>
        <MediaLine />
        <p className={styles.fact}>
          <span className={styles.color} style={{ backgroundColor: cssColor(color) }} />
          {text('media_leitner_words', { count })}
        </p>
      </div>
      <ButtonPair>
        <ElevatedButtonTavikComponent {...knowledge} label={text('go_to_leitner')} onPressed={leave} />
        <OutlineButtonTavikComponent label={text('continue_watching')} onPressed={watch} />
      </ButtonPair>
    </div>
  )
}

/**
 * Title and date come from different places: the controller has the title, the current medium has
 * the release date.
 */
function MediaLine() {
  const language = useLanguage()
  const { controller, media } = usePlayer()
  const title = useBloc(controller, ({ title }) => title)
  // A full date such as 2019-05-01 has ten characters and is parsed. A bare 2019 has four, so the
  // date stays undefined and the formatter gets no made-up day.
  const released = useBloc(media, ({ currentMedia }) => currentMedia && mediaInfo(currentMedia).releaseDate)
  // Some media have no more than a year.
  const date = released && released.length >= 10 ? toDate(released) : undefined
  return (
    <p className={styles.fact}>
      <CustomAssetPicture asset="ic_video_empty" size={14} />
      <bdi {...cutText(title)} className={styles.title}>
        {title}
      </bdi>
      <span className={styles.date}>{formatDateLabel(date, language)}</span>
    </p>
  )
}

/** The page about what the user knows of the film, by this box. */
function useKnowledgeMap(leitnerId: number) {
  const { media, place } = usePlayer()
  const played = useBloc(media, ({ currentMedia }) => currentMedia)
  const info = played && mediaInfo(played)
  // The path takes the id of the whole title, while extra narrows it down: an episode comes before
  // a video, and a season before a playlist. Without a medium the id is 0 and the name is empty,
  // so the link is well formed even then.
  return {
    href: `${pathOf(place.address)}/knowledgeMap/${(played && playedWhole(played)?.id) ?? 0}?leitnerId=${leitnerId}`,
    extra: {
      photos: info?.photos,
      name: info?.mediaTitle ?? '',
      childId: info?.seasonId ?? info?.playlistId,
      contentId: info?.episodeId ?? info?.videoId,
    },
  }
}
