import { leitnerAddress } from 'material_app/router/openPages.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/utils/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import { CoverItem, type ItemLook } from './CoverItem.tsx'
import { LeitnerActions } from './LeitnerActions.tsx'
import { LeitnerImageComponent } from './LeitnerImageComponent.tsx'

interface Props {
  leitner: Leitner
  look?: ItemLook
  /** It leads to the box's page, and offers all that can be done with the box. */
  hasActions?: boolean
  onCopied?: (copy: Leitner) => void
  /** For a box that is chosen here. */
  onTap?: () => void
  isLoading?: boolean
}

/** A word box wherever one shows: cover, name, and how many words it holds. */
export function LeitnerItem({ leitner: read, look = 'row', hasActions, onCopied, onTap, isLoading }: Props) {
  const text = useText()
  const { address } = usePage()
  const leitner = useBloc(locator().boxes, boxes => boxes.of(read)) ?? read
  const count = leitner.knowledge_box?.vocab_count ?? 0
  return (
    <CoverItem
      look={look}
      isUpright={leitner.type === 'admin'}
      cover={<LeitnerImageComponent leitner={leitner} fontSize={look === 'row' ? 8 : undefined} />}
      circles={hasActions && <LeitnerActions leitner={leitner} look="circles" onCopied={onCopied} />}
      name={leitner.name}
      facts={text('x_words', { x: count, count })}
      href={hasActions ? leitnerAddress(address, leitner) : undefined}
      onTap={onTap}
      isLoading={isLoading}
      menu={hasActions && <LeitnerActions leitner={leitner} look="menu" onCopied={onCopied} />}
      foot={hasActions && <LeitnerActions leitner={leitner} look="player" />}
    />
  )
}
