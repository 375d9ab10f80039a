/*
 * Lets a heard sentence be put together from a shuffled bank of word tiles. A tile that is tapped,
 * or dropped on the line, adds its place in the word list to `placed`, and a tap in the line takes
 * it out again. The line and the gaps in the bank are both drawn from `placed`. Once the last tile
 * is placed, the words go to `onAnswer` in the order in which they were put down.
 */
import { useText } from 'material_app/utils/texts.ts'
import { Pressable } from 'material_app/views/components/Buttons/Pressable.tsx'
import { MotionConfig } from 'motion/react'
import { useRef, useState } from 'react'
import { shuffled } from 'shared/utils/shuffled.ts'
import { AnimatedVolumeSpeedButton } from './AnimatedVolumeSpeedButton.tsx'
import { CantHearExamComponent } from './CantHearExamComponent.tsx'
import { characterFor, ExamAudioCharacter } from './ExamAudioCharacter.tsx'
import { QuestionFrame } from './QuestionFrame.tsx'
import type { TypedQuestionProps } from './QuestionProps.ts'
import styles from './SentenceBuilder.module.css'
import { WordTile } from './WordTile.tsx'

/** A heard sentence is put together from its words. They are told by their places: one may come twice. */
export function SentenceBuilder(props: TypedQuestionProps<'fillInBlankTypeSentence'>) {
  const { question, judged, onAnswer } = props
  const { question: sentence, choices: words = [] } = question.question ?? {}
  const text = useText()
  // Shuffled once, when the component mounts, so that the tiles don't jump about on each render.
  // This order and `placed` last as long as the component does, so another question needs a fresh
  // mount.
  const [bank] = useState(() => shuffled([...words.keys()]))
  const [placed, setPlaced] = useState<readonly number[]>([])
  const line = useRef<HTMLDivElement>(null)

  const place = (tile: number, drop?: { readonly x: number; readonly y: number }) => {
    // A tap comes without `drop` and skips the test of the point. Refusing a tile that is already
    // placed keeps `placed` free of duplicates, and the count below relies on that.
    if (judged || placed.includes(tile) || (drop && !isOver(line.current, drop))) return
    const next = [...placed, tile]
    setPlaced(next)
    // Counts `next`, since `placed` still holds the old list during this call. With the words "I",
    // "am", "here" and `placed` at [2, 0], tile 1 makes [2, 0, 1], and the answer is "here", "I",
    // "am".
    if (next.length === words.length) onAnswer(next.map(each => words[each]?.trim() ?? ''))
  }

  const prompt = (
    <div className={styles.listening}>
      <ExamAudioCharacter
        name={characterFor(question.id, ['hiker', 'runningGirl', 'officeWoman'])}
        className={styles.character}
      />
      <div className={styles.controls}>
        <AnimatedVolumeSpeedButton spoken={sentence} />
        <CantHearExamComponent {...props} />
      </div>
    </div>
  )
  return (
    <QuestionFrame {...props} instruction="complete_the_sentences_type4" prompt={prompt}>
      <div ref={line} dir="ltr" className={styles.sentence}>
        {/* Keeps the room that the whole sentence takes. */}
        <div aria-hidden lang="en" className={styles.room}>
          {words.map((word, tile) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a word may come twice
            <span key={tile} className={styles.tile}>
              {word}
            </span>
          ))}
        </div>
        <section aria-label={text('your_sentence')} aria-live="polite" className={styles.place}>
          <div lang="en" className={styles.line}>
            {placed.map(tile => (
              <Pressable
                key={tile}
                onPress={() => judged || setPlaced(placed.filter(each => each !== tile))}
                className={styles.tile}
              >
                {words[tile]}
              </Pressable>
            ))}
          </div>
        </section>
      </div>
      {/* The page may have made the question smaller: a tile stays under the finger all the same. */}
      <MotionConfig transformPagePoint={({ x, y }) => ({ x: x / scaleOf(line.current), y: y / scaleOf(line.current) })}>
        <div lang="en" dir="ltr" className={styles.bank}>
          {bank.map(tile => (
            <WordTile
              key={tile}
              word={words[tile] ?? ''}
              isPlaced={placed.includes(tile)}
              onPlace={drop => place(tile, drop)}
            />
          ))}
        </div>
      </MotionConfig>
    </QuestionFrame>
  )
}

/**
 * The width on the screen divided by the width in the layout. A line laid out 400 pixels wide and
 * drawn 300 wide gives 0.75, so a pointer at 150 is taken as 200. An element without any width
 * gives NaN, which becomes 1, as does a missing element.
 */
const scaleOf = (element: HTMLElement | null) =>
  element ? element.getBoundingClientRect().width / element.offsetWidth || 1 : 1

function isOver(element: HTMLElement | null, { x, y }: { readonly x: number; readonly y: number }): boolean {
  // The rectangle and the point are both measured in the window, so no scale is needed here.
  // Without an element, the empty rectangle at the origin contains no point but (0, 0).
  const { left, right, top, bottom } = element?.getBoundingClientRect() ?? new DOMRect()
  return left <= x && x <= right && top <= y && y <= bottom
}
