import type { LearnTutorialBloc } from 'material_app/blocs/tutorials/LearnTutorialBloc.ts'
import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { ScrollArea } from '../../components/Pages/ScrollArea.tsx'
import { prefersReducedMotion } from '../../components/Transitions/prefersReducedMotion.ts'
import { LearnTutorialChatFooter } from './LearnTutorialChatFooter.tsx'
import { LearnTutorialChatHeader, type TutorialHead } from './LearnTutorialChatHeader.tsx'
import styles from './TutorialPage.module.css'
import { watchTeacherVideo } from './watchTeacherVideo.ts'

interface Props extends TutorialHead {
  tutorial: LearnTutorialBloc<string>
  look: 'green' | 'amber'
  /** What the footer says beside the teacher's video. */
  teacherLabel?: string
  /** The chat fades away before something else follows. */
  isFading?: boolean
  /** Lies over the chat, but not over the header. */
  overlay?: ReactNode
  /** Takes the place of the chat at the end. */
  congratulations?: ReactNode
  children: ReactNode
}

/** The page of a guided tutorial: a chat that scrolls by itself, below a header and above the teacher's video. */
export function TutorialPage({ tutorial, look, teacherLabel, isFading, children, ...props }: Props) {
  const { overlay, congratulations, ...head } = props
  const chat = useRef<HTMLDivElement>(null)
  const teacherVideo = useBloc(tutorial.guide, () => tutorial.teacherVideo)
  useScriptWhileSeen(tutorial)
  const scroll = useBloc(tutorial, ({ scroll }) => scroll)
  const scrolled = useRef(0)
  const scrollOn = useEffectEvent((box: HTMLElement, behavior: ScrollBehavior) => {
    // The latest shows from its beginning, however large it is.
    const latest = box.querySelector<HTMLElement>('[role=log] > :last-child')
    const top = scroll.to === 'end' ? (latest?.offsetTop ?? 0) - 8 : 0
    box.scrollTo({ top, behavior })
  })
  // On a phone that is turned the lines break anew, and the latest would be out of sight.
  useEffect(() => {
    const box = chat.current
    if (!box) return
    let { clientWidth } = box
    const sizes = new ResizeObserver(() => {
      if (box.clientWidth === clientWidth) return
      clientWidth = box.clientWidth
      scrollOn(box, 'instant')
    })
    sizes.observe(box)
    return () => sizes.disconnect()
  }, [])
  useEffect(() => {
    const box = chat.current
    // Whoever comes back to the page finds it as it was.
    if (!box || scroll.times === scrolled.current) return
    scrolled.current = scroll.times
    scrollOn(box, prefersReducedMotion() ? 'instant' : 'smooth')
    // The button that was pressed has gone: Tab leads on to the next one.
    if (document.activeElement === document.body) box.focus({ preventScroll: true })
  }, [scroll])
  return (
    <main dir="ltr" className={styles.page} data-look={look}>
      <LearnTutorialChatHeader {...head} />
      {congratulations || (
        <div className={styles.body}>
          <div inert={Boolean(overlay)} className={styles.talk}>
            <ScrollArea ref={chat}>
              <div role="log" lang="fa" className={styles.chat} data-fading={isFading || undefined}>
                {children}
              </div>
            </ScrollArea>
            {teacherVideo && <LearnTutorialChatFooter label={teacherLabel} onTap={() => watchTeacherVideo(tutorial)} />}
          </div>
          {overlay}
        </div>
      )}
    </main>
  )
}

/** The effects of a page below another one are cleaned up, and run again when it comes back. */
function useScriptWhileSeen(tutorial: LearnTutorialBloc<string>): void {
  useEffect(() => {
    const follow = () => (document.hidden ? tutorial.rest() : tutorial.resume())
    follow()
    document.addEventListener('visibilitychange', follow)
    return () => {
      document.removeEventListener('visibilitychange', follow)
      tutorial.rest()
    }
  }, [tutorial])
}
