import { TutorialBloc } from 'material_app/blocs/TutorialBloc.ts'
import { isBuilt, pageStack, pathOf, pushRoute } from 'material_app/router/navigation.ts'
import { playMedia } from 'material_app/router/openPages.ts'
import { usePage, usePageBloc } from 'material_app/router/PageHost.tsx'
import { useScreen } from 'material_app/utils/responsive.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { HowToStartLeitnerItem } from 'shared/models/LeitnerRootSection.ts'
import { photoUrlForRatio } from 'shared/models/Photo.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { HomeSubsectionTitleHeader } from '../../components/Media/HomeSubsectionTitleHeader.tsx'
import { CustomNetworkImage } from '../../components/Pictures/CustomNetworkImage.tsx'
import styles from './HowToStartLeitnerComponent.module.css'
import type { SectionOf } from './LeitnerSliderSectionComponent.tsx'
import { useTilted } from './tilt.tsx'

/** Short videos that show how to learn with boxes. */
export function HowToStartLeitnerComponent({ section: { items = [] } }: { section: SectionOf<'how_to_start'> }) {
  const text = useText()
  const { id: pageId, address } = usePage()
  const { kind } = useScreen()
  const tutorials = usePageBloc(() => new TutorialBloc(), 'tutorials')
  const awaited = useBloc(tutorials, ({ awaited }) => awaited)
  const tilted = useTilted(items.length, 2)
  const guide = `${pathOf(address)}/howAppsWork`

  const open = async ({ url = '', title }: HowToStartLeitnerItem) => {
    if (!TutorialBloc.namesVideo(url)) return void (isBuilt(guide) && pushRoute(guide))
    const video = await tutorials.find(url)
    // The user may have gone on meanwhile.
    if (video && pageStack().top.id === pageId) void playMedia(address, video, { category: title, enableTimer: false })
  }
  return (
    <div className={styles.guide}>
      {isBuilt(guide) && <HomeSubsectionTitleHeader title={text('how_app_work')} href={guide} />}
      <ul className={styles.cards}>
        {items.map((item, place) => (
          <li key={item.id} className={styles.card} data-tilted={tilted.has(place) || undefined}>
            <TapTavikComponent
              onTap={() => void open(item)}
              isLoading={awaited !== undefined && awaited === item.url}
              borderRadius={12}
              className={styles.content}
            >
              <CustomNetworkImage url={photoUrlForRatio(item.photo, 'horizontal', kind)} ratioType="horizontal" />
              <strong className={styles.title}>{item.title}</strong>
            </TapTavikComponent>
          </li>
        ))}
      </ul>
    </div>
  )
}
