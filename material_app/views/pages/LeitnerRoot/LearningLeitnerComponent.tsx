/*
 * Draws a row of titles, each with a picture, a name, its kind and the first few boxes with their
 * word counts. The pages table decides both the word for the kind and the link. A title whose type
 * is not in the table is still drawn, but without a kind and as plain content that can't be
 * tapped.
 */
import { pathOf } from 'material_app/router/navigation.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { cssColor } from 'material_app/styles/colors.ts'
import { nameInitials } from 'material_app/utils/nameInitials.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import { cutText } from 'material_app/utils/textDirection.ts'
import { useText } from 'material_app/utils/texts.ts'
import type { StartLearning } from 'shared/models/LeitnerRootSection.ts'
import type { MediaType } from 'shared/models/MediaType.ts'
import { photoUrlForRatio } from 'shared/models/Photo.ts'
import { channelRoutePath, movieRoutePath, seriesEpisodeRoutePath } from 'shared/models/routePaths.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { MediaRow } from '../../components/Media/MediaRow.tsx'
import { CustomNetworkImage } from '../../components/Pictures/CustomNetworkImage.tsx'
import styles from './LearningLeitnerComponent.module.css'
import type { SectionOf } from './LeitnerSliderSectionComponent.tsx'

/**
 * One entry for three types, so youtube, stream and channel show the same word and lead to the
 * same route. Without "as const" the kind would widen to string and no longer fit the table.
 */
const channel = { kind: 'channel', path: channelRoutePath } as const
/**
 * Not every MediaType needs an entry, so a lookup can give undefined. All path builders must fit
 * the type of movieRoutePath, as the card calls whichever it finds with the id alone.
 */
const pages: { readonly [Type in MediaType]?: { kind: 'movie' | 'series' | 'channel'; path: typeof movieRoutePath } } =
  {
    movie: { kind: 'movie', path: movieRoutePath },
    series: { kind: 'series', path: seriesEpisodeRoutePath },
    youtube: channel,
    stream: channel,
    channel,
  }

/** So many boxes are named with each title. */
const most = 3

/** Titles whose words lie in the user's boxes. */
export function LearningLeitnerComponent({ section: { title, items } }: { section: SectionOf<'start_learning'> }) {
  const text = useText()
  return (
    <MediaRow title={title || text('start_learning')} items={items} gap={16}>
      {item => item && <LearningLeitnerItem item={item} />}
    </MediaRow>
  )
}

/**
 * Builds the content once and then wraps it in a link or a span. Both have the card class, so the
 * row looks alike with and without links.
 */
function LearningLeitnerItem({ item }: { item: StartLearning }) {
  const text = useText()
  const { address } = usePage()
  const { kind } = useScreen()
  // A missing type becomes 'none', which has no entry in pages and so ends in the span. The boxes
  // get no default: an item has to bring a list, even if it is empty.
  const { type = 'none', id, title = '', photos, total_vocabs_per_leitner: boxes } = item
  const page = pages[type]
  // Of five boxes the first three are named, in the order they come, with no hint at the other
  // two. Inside that map, id means the box and no longer the title.
  const content = (
    <>
      <span className={styles.picture}>
        <CustomNetworkImage
          url={photoUrlForRatio(photos, 'square', kind)}
          ratioType="square"
          placeholderText={nameInitials(title)}
        />
      </span>
      <span className={styles.texts}>
        <strong {...cutText(title)} className={styles.title}>
          {title}
        </strong>
        {page && <span className={styles.kind}>{text(page.kind)}</span>}
        {boxes.slice(0, most).map(({ id, color, count }) => (
          <span key={id} className={styles.box}>
            <span className={styles.color} style={{ background: cssColor(color) }} />
            {text('x_words', { x: count, count })}
          </span>
        ))}
      </span>
    </>
  )
  return page ? (
    <TapTavikComponent href={`${pathOf(address)}/${page.path(id)}`} borderRadius={12} className={styles.card}>
      {content}
    </TapTavikComponent>
  ) : (
    <span className={styles.card}>{content}</span>
  )
}
