import { type TextKey, useText } from 'material_app/utils/texts.ts'
import { useEffect } from 'react'
import type { Answer } from 'shared/blocs/bloc/Answer.ts'
import type { PlaylistItemType } from 'shared/models/MediaType.ts'
import type { Section, SectionType, SlidersResponse } from 'shared/models/Section.ts'
import { AnswerPart } from '../Lists/AnswerPart.tsx'
import { SectionFrame } from '../Media/SectionFrame.tsx'
import { BreakBoundary } from '../Pages/BreakBoundary.tsx'
import { DrawnInTurn } from '../Pages/DrawnInTurn.tsx'
import { NoContentCtaComponent } from '../PlaceHolder/NoContentCtaComponent.tsx'
import styles from './VideoSections.module.css'
import { type VideoSectionProps, videoSections } from './videoSections.ts'

interface Props {
  answer: Answer<SlidersResponse>
  /** What all titles of the page are. */
  kind?: PlaylistItemType
  /** What will probably come. */
  awaited: readonly SectionType[]
  /** The page has other things to show, and need not say that nothing came. */
  isExtra?: boolean
  /** What the page says then. */
  empty?: TextKey
}

/** The sections of a page, or the places where they will be. */
export function VideoSections({ answer, kind, awaited, isExtra, empty = 'no_results' }: Props) {
  const text = useText()
  // Each time the page shows again. An empty answer may have been a mistake.
  useEffect(() => {
    if (answer.data && !answer.data.sections.some(hasContent)) void answer.load({ quiet: true, waits: false })
  }, [answer])
  return (
    <AnswerPart answer={answer}>
      {data => (
        <div className={styles.sections} aria-busy={!data}>
          {!isExtra && data && !data.sections.some(hasContent) && <NoContentCtaComponent description={text(empty)} />}
          {data ? (
            <DrawnInTurn>
              {data.sections.filter(hasContent).map((section, place) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: they come anew all together
                <BreakBoundary key={`${section.type} ${place}`}>
                  <ShownSection type={section.type} section={section} kind={kind} />
                </BreakBoundary>
              ))}
            </DrawnInTurn>
          ) : (
            awaited.map((type, place) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: they are nothing but places
              <ShownSection key={place} type={type} kind={kind} />
            ))
          )}
        </div>
      )}
    </AnswerPart>
  )
}

const hasContent = ({ type, data }: Section) =>
  type !== undefined && type in videoSections && Boolean(data) && !(Array.isArray(data) && !data.length)

interface SectionProps {
  type: SectionType | undefined
  section?: Section
  kind?: PlaylistItemType
}

/** For the compiler, which can't see that a view in the table takes the data of its own type. */
type AnyView = { View: React.ComponentType<VideoSectionProps<never>>; hasOwnTitle?: boolean } | undefined

function ShownSection({ type, section, kind }: SectionProps) {
  const known = type && (videoSections[type] as AnyView)
  if (!known) return null
  const { View, hasOwnTitle } = known
  const title = section?.title ?? ''
  const view = <View title={title} data={section?.data as never} section={section} kind={kind} />
  return hasOwnTitle ? (
    view
  ) : (
    <SectionFrame title={title} isLoading={!section}>
      {view}
    </SectionFrame>
  )
}
