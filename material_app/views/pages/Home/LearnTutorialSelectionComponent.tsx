/*
 * Draws the tutorial choices as a list of tappable cards. The `type` of each item is looked up in
 * `tutorials`, which gives the card its address and label. Until the data comes, two undefined
 * items keep the places, without picture, address or tap.
 */
import { useText } from 'material_app/utils/texts.ts'
import type { ChatTutorialItem } from 'shared/models/ChatGuide.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { CustomNetworkImage } from '../../components/Pictures/CustomNetworkImage.tsx'
import styles from './LearnTutorialSelectionComponent.module.css'
import type { SectionProps } from './SectionProps.ts'

/**
 * The keys are the values of `type` that can be opened. An item of another type still gets a card,
 * but with its own title and nothing to tap.
 */
const tutorials = new Map([
  ['media', { label: 'learn_with_movies_and_series', address: '/learnTutorialChat' }],
  ['leitner', { label: 'learn_with_tavik_books', address: '/learnTutorialLeitner' }],
] as const)

const toCome: readonly (ChatTutorialItem | undefined)[] = [undefined, undefined]

/** For those who begin: to learn with films, or with word boxes. */
export default function LearnTutorialSelectionComponent({ data, events }: SectionProps<'chat_tutorial'>) {
  const text = useText()
  return (
    <ul className={styles.choices}>
      {(data ?? toCome).map((item, index) => {
        // The cast just satisfies the key type of the map. At run time the key may be undefined or
        // some other string, and `get` then gives undefined, which the lines below allow for.
        const tutorial = tutorials.get(item?.type as 'media')
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: the choices keep their places
          <li key={index} className={styles.choice}>
            <TapTavikComponent
              href={tutorial?.address}
              onTap={tutorial && (() => events.interact('open_tutorial', 'item', { item_type: item?.type }))}
              borderRadius={16}
              className={styles.card}
            >
              {item?.image_url && (
                <CustomNetworkImage
                  url={item.image_url}
                  ratioType="horizontal"
                  width="100%"
                  height={160}
                  borderRadius={0}
                />
              )}
              <strong className={styles.label}>{tutorial ? text(tutorial.label) : item?.title}</strong>
            </TapTavikComponent>
          </li>
        )
      })}
    </ul>
  )
}
