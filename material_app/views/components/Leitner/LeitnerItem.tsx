import type { AnalyticsEvent } from 'material_app/repositories/AnalyticsEvents.ts'
import { leitnerAddress } from 'material_app/router/openPages.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { counted, useText } from 'material_app/utils/texts.ts'
import { memo, type ReactNode } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import type { Vocab } from 'shared/models/Vocab.ts'
import { sideBySide } from 'shared/utils/texts.ts'
import { RainbowProgressIndicator } from '../Progress/RainbowProgressIndicator.tsx'
import { CoverItem, type ItemLook } from './CoverItem.tsx'
import { LeitnerActions } from './LeitnerActions.tsx'
import { LeitnerImageComponent } from './LeitnerImageComponent.tsx'
import type { PlayerPress } from './leitnerCommands.ts'

interface Props {
  leitner: Leitner
  look?: ItemLook
  /** It leads to the box's page. */
  hasLink?: boolean
  /** It leads to the box's page and offers all that can be done with the box. */
  hasActions?: boolean
  /** Where it leads instead. */
  href?: string
  /** In place of the number of its words. */
  facts?: ReactNode
  /** Of the words that the list is about, where these are not all of the box. */
  counts?: Vocab
  /** Beside that number. */
  note?: string | undefined
  /** Boxes of every kind stand side by side: their covers are all wide. */
  hasWideCover?: boolean
  /** Whether it shows how many of its words are known. */
  hasProgress?: boolean
  onCopied?: (copy?: Leitner) => void
  onPlayerPress?: (action: PlayerPress) => void
  /** For a box that is chosen here, or for who hears that it opens. */
  onTap?: () => void
  isLoading?: boolean
  analyticsEvent?: BoxEvent
}

export type BoxEvent =
  | 'HomeLastActivityItemPressed'
  | 'LeitnerLastActivityItemPressed'
  | 'LeitnerRootLeitnerBankItemPressed'
  | 'LeitnerRootMyLeitnerItemPressed'

/** Only ready-made boxes are counted by their names. */
function eventOf(event: BoxEvent, { id, name = '', type }: Leitner): AnalyticsEvent {
  return event === 'LeitnerRootLeitnerBankItemPressed'
    ? [event, { leitner_id: String(id ?? ''), leitner_name: name }]
    : [event, { leitnerId: String(id ?? 0), type: type ?? '' }]
}

/** A word box wherever one shows: cover, name, and how many words it holds. */
export const LeitnerItem = memo(function LeitnerItem({
  leitner: read,
  look = 'row',
  hasActions,
  hasLink = hasActions,
  hasProgress,
  hasWideCover,
  onCopied,
  onPlayerPress,
  ...props
}: Props) {
  const text = useText()
  const { address } = usePage()
  const leitner = useBloc(locator().boxes, boxes => boxes.of(read)) ?? read
  const vocab = props.counts ?? leitner.knowledge_box
  const isUpright = leitner.type === 'admin' && !hasWideCover
  return (
    <CoverItem
      look={look}
      isUpright={isUpright}
      cover={
        <LeitnerImageComponent leitner={leitner} isUpright={isUpright} fontSize={look === 'row' ? 8 : undefined} />
      }
      circles={hasActions && <LeitnerActions leitner={leitner} look="circles" onCopied={onCopied} />}
      name={leitner.name}
      facts={props.facts ?? sideBySide(counted(text, 'x_words', leitner.knowledge_box?.vocab_count), props.note)}
      progress={
        hasProgress && vocab && <RainbowProgressIndicator vocab={vocab} barHeight={8} showLegend={look === 'row'} />
      }
      href={props.href ?? (hasLink ? leitnerAddress(address, leitner) : undefined)}
      onTap={props.onTap}
      analyticsEvent={props.analyticsEvent && eventOf(props.analyticsEvent, leitner)}
      isLoading={props.isLoading}
      menu={
        hasActions && <LeitnerActions leitner={leitner} look="menu" onCopied={onCopied} onPlayerPress={onPlayerPress} />
      }
      foot={hasActions && <LeitnerActions leitner={leitner} look="player" onPlayerPress={onPlayerPress} />}
    />
  )
})
