/*
 * Draws a heading and a list of cards, each a picture with a title, that play a video or lead to
 * the guide page. A tap goes through open, which lets TutorialBloc tell from the url which of the
 * two it is. The hook that plays the video also tells which url is awaited, and the card with that
 * url shows as loading.
 */
import { TutorialBloc } from 'material_app/blocs/tutorials/TutorialBloc.ts'
import { pathOf, pushRoute } from 'material_app/router/navigation.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { useScreen } from 'material_app/utils/responsive.ts'
import { textDirectionOfText } from 'material_app/utils/textDirection.ts'
import { useText } from 'material_app/utils/texts.ts'
import type { HowToStartLeitnerItem } from 'shared/models/LeitnerRootSection.ts'
import { photoUrlForRatio } from 'shared/models/Photo.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { HomeSubsectionTitleHeader } from '../../components/Media/HomeSubsectionTitleHeader.tsx'
import { useGuideVideos } from '../../components/Media/useGuideVideos.ts'
import { CustomNetworkImage } from '../../components/Pictures/CustomNetworkImage.tsx'
import styles from './HowToStartLeitnerComponent.module.css'
import type { SectionOf } from './LeitnerSliderSectionComponent.tsx'
import { useTilted } from './tilt.tsx'

/** Short videos that show how to learn with boxes. */
export function HowToStartLeitnerComponent({ section: { items = [] } }: { section: SectionOf<'how_to_start'> }) {
  const text = useText()
  const { address } = usePage()
  const { kind } = useScreen()
  // Before the comparison with a card's url, awaited is checked for undefined: otherwise each item
  // without a url would show as loading while nothing is awaited.
  const { awaited, play } = useGuideVideos()
  // Asked by place in the list, not by id. For the other cards the attribute is undefined and not
  // false, since React would write data-tilted="false" into the page.
  const tilted = useTilted(items.length, 2)
  const guide = `${pathOf(address)}/howAppsWork`

  // An item without a url still hands namesVideo a string. What is no video opens the same guide
  // page as the heading.
  const open = ({ url = '', title }: HowToStartLeitnerItem) => {
    if (TutorialBloc.namesVideo(url)) void play(url, { category: title })
    else void pushRoute(guide)
  }
  return (
    <div className={styles.guide}>
      <HomeSubsectionTitleHeader title={text('how_app_work')} href={guide} />
      <ul className={styles.cards}>
        {items.map((item, place) => (
          <li key={item.id} className={styles.card} data-tilted={tilted.has(place) || undefined}>
            <TapTavikComponent
              onTap={() => open(item)}
              isLoading={awaited !== undefined && awaited === item.url}
              borderRadius={12}
              className={styles.content}
            >
              <CustomNetworkImage url={photoUrlForRatio(item.photo, 'horizontal', kind)} ratioType="horizontal" />
              <strong dir={textDirectionOfText(item.title)} className={styles.title}>
                {item.title}
              </strong>
            </TapTavikComponent>
          </li>
        ))}
      </ul>
    </div>
  )
}
