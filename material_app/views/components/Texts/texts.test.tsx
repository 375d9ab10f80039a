/*
 * Renders the text components in a real browser and checks what only layout, animation or the
 * finished DOM can show. Titles are cut, scrolled and folded in boxes of fixed width or height, so
 * that the expected sizes follow from those numbers. Persian, English and mixed samples stand side
 * by side, because direction decides which end of a line is seen. Animations are ended by hand
 * through the document's own list of them, so no test waits for one to run its length.
 */
import { LanguageContext, loadTexts } from 'material_app/utils/texts.ts'
import { expect, it } from 'vitest'
import { userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { EmojiText } from './EmojiText.tsx'
import { FoldedText } from './FoldedText.tsx'
import { MultiColorText, SearchQueryContext } from './MultiColorText.tsx'
import { ScrollingText } from './ScrollingText.tsx'
import { SelectiveRichText } from './SelectiveRichText.tsx'
import { WrittenLines } from './WrittenLines.tsx'

// The query is matched without its outer spaces and without regard to case. '? (' would be an
// invalid regular expression if it were used unescaped. 'İ' becomes two code units in lower case,
// so a position found in a lowered copy of that title would lie one too far. Where nothing is
// marked, the missing element gives undefined.
it.each([
  ['The Night Train', ' night ', 'Night'],
  ['قطار شب', 'شب', 'شب'],
  ['What? (2)', '? (', '? ('],
  ['İstanbul, again', 'again', 'again'],
  ['The Night Train', 'bus', undefined],
  ['The Night Train', '', undefined],
])('marks in "%s" what was searched with "%s"', async (title, query, marked) => {
  const screen = await render(
    <SearchQueryContext value={query}>
      <MultiColorText text={title} maxLines={1} />
    </SearchQueryContext>,
  )
  expect(screen.container.textContent).toBe(title)
  expect(screen.container.querySelector('mark')?.textContent).toBe(marked)
})

it.each([1, 2, 3])('cuts a mixed title after as many lines as others: %i', async maxLines => {
  // At 80 pixels both titles need more than three lines, so each value of maxLines really cuts
  // them.
  const titles = ['کتاب سبز و راه دراز خانه در یک شب بارانی', 'کتاب سبز The Green Book and the Long Road Home']
  const { container } = await render(
    <div style={{ width: 80, lineHeight: 1.4 }}>
      {titles.map(title => (
        <MultiColorText key={title} text={title} maxLines={maxLines} />
      ))}
    </div>,
  )
  const [height, mixed] = [...container.querySelectorAll('[dir]')].map(title => title.getBoundingClientRect().height)
  // Two titles that both collapsed to nothing would be equally high too.
  expect(height).toBeGreaterThan(0)
  expect(mixed).toBeCloseTo(height ?? 0, 1)
})

// The letters of 'run' occur four times in the first sentence, in 'brunch' as well, and three are
// expected: a plain search for letters would mark too many. '(if any)?' must be taken literally,
// not as a pattern.
it.each([
  ['Run! I run, she runs to brunch.', 'run', ['Run', 'run', 'run']],
  ["Don't give up: “Give up” is for others.", 'give up', ['give up', 'Give up']],
  ['What (if any)?', '(if any)?', ['(if any)?']],
  ['They ran.', 'run', []],
  ['They ran.', '', []],
])('in "%s" "%s" stands out wherever it occurs', async (sentence, word, marked) => {
  const { container } = await render(<SelectiveRichText text={sentence} selectedText={word} highlightColor="red" />)
  expect(container.textContent).toBe(sentence)
  expect([...container.querySelectorAll('b')].map(({ textContent }) => textContent)).toEqual(marked)
})

it('takes emoji out of a text without tearing its letters apart', async () => {
  // The flag and the thumb with its skin tone are two code points each, and the pattern matches
  // one code point at a time. All four matches have to end up in one span, since a flag split
  // between elements falls apart into letters. That leaves three nodes: text, span, text.
  const screen = await render(<EmojiText text="سلام 🇮🇷👍🏽 خوبی" emojiPattern={/\p{Emoji_Presentation}/gu} />)
  expect(screen.container.querySelector('bdi span')?.textContent).toBe('🇮🇷👍🏽')
  expect(screen.container.querySelector('bdi')?.childNodes).toHaveLength(3)
})

it('scrolls a title that does not fit once, and again when it is pointed at or pressed', async () => {
  const title = 'A very long title that cannot fit into so little room'
  const line = (width: number) => (
    <div style={{ width }}>
      <ScrollingText text={title} height={28} startDelay={0} restartOnHover />
    </div>
  )
  // The same title fits into 2000 pixels and stays still. Only the narrower box of the next render
  // gives it a reason to move.
  const screen = await render(line(2000))
  const moving = () => document.getAnimations()
  expect(moving()).toHaveLength(0)
  await screen.rerender(line(100))
  await expect.poll(moving).toHaveLength(1)
  // Jumps to the end of the run. The list must then become empty, which shows that the title does
  // not start over by itself.
  moving()[0]?.finish()
  await expect.poll(moving).toHaveLength(0)
  // The mouse may lie there already, and would not enter it.
  await userEvent.unhover(screen.getByText(title).first())
  await userEvent.hover(screen.getByText(title).first())
  await expect.poll(moving).toHaveLength(1)
  moving()[0]?.finish()
  await expect.poll(moving).toHaveLength(0)
  await userEvent.click(screen.getByText(title).first())
  await expect.poll(moving).toHaveLength(1)
})

it('comes to rest with the beginning of the English title in a Persian name', async () => {
  const screen = await render(
    <div style={{ width: 200 }}>
      <ScrollingText text="کتاب سبز The Green Book and the Long Road Home" height={28} startDelay={0} />
    </div>,
  )
  await expect.poll(() => document.getAnimations()).toHaveLength(1)
  document.getAnimations()[0]?.finish()
  const title = screen.getByText('کتاب سبز')
  // While it scrolls, the title may be found more than once. The measuring below needs the single
  // one that remains.
  await expect.poll(() => title.elements()).toHaveLength(1)
  const words = title.element().firstChild as Text
  // The name runs from right to left, but its English part from left to right, so 'The' stands at
  // the far left of the whole line. The range covers just that word, whose left edge must not lie
  // outside the box.
  const english = document.createRange()
  english.setStart(words, words.data.indexOf('The'))
  english.setEnd(words, words.data.indexOf('Book'))
  const room = screen.container.firstElementChild?.getBoundingClientRect()
  // A comparison with NaN fails, so a missing box cannot pass unnoticed.
  expect(english.getBoundingClientRect().left).toBeGreaterThanOrEqual(room?.left ?? Number.NaN)
})

it('fills the line of a title that is cut, so that its dots stand within it on a page of the other direction', async () => {
  const { container } = await render(
    <div dir="rtl" style={{ width: 200, font: '16px Arial' }}>
      <ScrollingText text="How to improve your comprehension" height={28} scrollOnOverflow={false} />
    </div>,
  )
  const words = document.createRange()
  words.selectNodeContents(container.querySelector('[dir=ltr]') as Element)
  // The range measures the line of words itself, not the element around it: it has to take up more
  // than 180 of the 200 pixels.
  expect(words.getClientRects()[0]?.width).toBeGreaterThan(180)
})

it('folds a text only where it is long', async () => {
  await loadTexts('en')
  const folded = (text: string) => (
    <div style={{ height: 300, overflow: 'auto' }}>
      <LanguageContext value="en">
        <FoldedText lines={3} lang="fa">
          {text}
        </FoldedText>
      </LanguageContext>
      <b>below</b>
    </div>
  )
  const screen = await render(folded('Short.'))
  const toggle = screen.getByRole('button')
  expect(toggle.elements()).toEqual([])
  // These 400 repetitions make 10,400 characters, far more than three lines and than the 300
  // pixels of the box. So 'below' is in view only while the text is folded.
  await screen.rerender(folded('First of all, I liked it. '.repeat(400)))
  await expect.element(screen.getByText('below')).toBeInViewport()
  // The text is marked as Persian, but the button speaks the language of the page and must not
  // inherit that mark.
  expect(screen.getByText('More').element().matches(':lang(en)')).toBe(true)
  await toggle.click()
  await expect.element(screen.getByText('below')).not.toBeInViewport()
  await toggle.click()
  await expect.element(screen.getByText('below')).toBeInViewport()
})

it('leaves no hole where a text begins or ends with blank lines', async () => {
  const { container } = await render(
    <div style={{ lineHeight: '20px' }}>
      <WrittenLines text={'\n \nBread\n\nCake\r\n \n'} />
    </div>,
  )
  // Trimming leaves 'Bread', an empty line and 'Cake'. The empty one is kept as a line break,
  // which makes three lines of 20 pixels.
  expect(container.firstElementChild?.clientHeight).toBe(60)
})
