/*
 * Tests views of the player in a browser, where text direction, sizes and places can be measured.
 * A new `TestPlayer` is made for each test, and `show` hands it to a view through the context.
 * Caption tests put a source on the controller, choose tracks with `changeSubtitle` and look at
 * what is drawn. Other tests set plain fields on a bloc; once a view is mounted, `notifyChanged`
 * has to follow for it to see them.
 */
import { ActionsRepository } from 'material_app/blocs/player/ActionsRepository.ts'
import { MediaBloc } from 'material_app/blocs/player/MediaBloc.ts'
import { PlayedWords } from 'material_app/blocs/player/PlayedWords.ts'
import type { VideoPlayerHelpers } from 'material_app/blocs/player/VideoPlayerHelpers.ts'
import { centreOf, finger } from 'material_app/testing/finger.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import type { PlaydeckSubtitle } from 'playdeck/domain/captions/PlaydeckSubtitle.ts'
import type { SubtitleData } from 'playdeck/domain/captions/SubtitleData.ts'
import type { WordSelection } from 'playdeck/domain/captions/wordSelection.ts'
import { PlaydeckController } from 'playdeck/domain/PlaydeckController.ts'
import { SubtitleText } from 'playdeck/ui/SubtitleText.tsx'
import { type ReactNode, useState } from 'react'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Movie } from 'shared/models/Movie.ts'
import { Episode } from 'shared/models/Series.ts'
import { VideoPlayerArgument } from 'shared/models/VideoPlayerArgument.ts'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { ControlPanel } from './ControlPanel.tsx'
import { PlayerContext } from './PlayerContext.ts'
import { PlayerLines } from './PlayerLines.tsx'
import { PlayerPicture } from './PlayerPicture.tsx'
import { LineAboveSheet } from './TranslateSheet.tsx'
import { TranslateSheetController } from './TranslateSheetController.ts'
import { VideoIntroPreview } from './VideoIntroPreview.tsx'
import { WordBoxHeaderButton } from './WordBoxHeaderButton.tsx'

/**
 * A bloc, so that views can subscribe to it. The test that needs words and seconds adds them
 * before it renders.
 */
class NoIntro extends Bloc {
  phase = 'idle'
}

/**
 * The size is a plain string here, which lets a test set it to large before rendering.
 */
class UsualCaptions extends Bloc {
  captionFontSize = 'small'
}

/** A player that has been given nothing to play. */
class TestPlayer extends Bloc {
  hasNoSource = false
  readonly events = { playerSessionId: '' }
  readonly argument = VideoPlayerArgument.create({ enableDownload: false })
  /**
   * The order of these fields matters, as they are set from top to bottom: `actions` takes the
   * controller and `words` takes the media, so each must stand below what it is given.
   */
  readonly controller = this.part(new PlaydeckController())
  readonly actions = this.part(new ActionsRepository(this.controller))
  readonly captionSettings = this.part(new UsualCaptions())
  readonly intro = this.part(new NoIntro())
  readonly media = this.part(new MediaBloc(Movie.create({ title: 'The Night Train', need_change_ip: true })))
  readonly words = this.part(new PlayedWords(this.media))
}

let player: TestPlayer
// Tests change the player's fields freely, so none may get the one of another test.
beforeEach(() => {
  installTestBlocs()
  player = new TestPlayer()
})
afterEach(() => player.dispose())

/**
 * The cast is needed because `TestPlayer` has only part of what the context's type asks for.
 */
const show = (view: ReactNode) =>
  render(<PlayerContext value={player as unknown as VideoPlayerHelpers}>{view}</PlayerContext>)

it('shows the second captions when the first can not be had, as Persian runs', async () => {
  const { controller } = player
  const track = (label: string, text: string): PlaydeckSubtitle => ({
    initializeType: 'string',
    label,
    content: `00:00:00,000 --> 00:00:09,000\n${text}\n\n`,
  })
  // The English track is a single cue of four million letters. The Persian line starts with Latin
  // letters on purpose: a direction taken from its first letter would be left to right.
  const tracks = { en: track('English', 'x'.repeat(4_000_000)), fa: track('فارسی', 'OK، با John رفتم.') }
  // Written straight onto the controller, so no video has to be opened. The keys of the map are
  // the languages that `changeSubtitle` is asked for below.
  Object.assign(controller, { activeSource: { title: '', video: '', subtitle: new Map(Object.entries(tracks)) } })
  const screen = await show(<PlayerLines />)
  await controller.captions.changeSubtitle([
    { language: 'en', label: '' },
    { language: 'fa', label: '' },
  ])
  const line = screen.getByText('OK، با John رفتم.')
  await expect.element(line).toBeVisible()
  expect(getComputedStyle(line.element()).direction).toBe('rtl')
})

it('keeps a very long line on the phone, and gives its place back to the picture some lines later', async () => {
  const { controller } = player
  // One word of 301 letters without a place to break, then twelve lines of one letter: 13 cues,
  // with cue i lasting from i.000 to i.999.
  const texts = [`N${'o'.repeat(300)}`, ...'abcdefghijkl']
  const content = texts.map((text, i) => `${i}.000 --> ${i}.999\n${text}\n\n`).join('')
  const subtitle = new Map<string, PlaydeckSubtitle>([['en', { initializeType: 'string', label: '', content }]])
  Object.assign(controller, { activeSource: { title: '', video: '', subtitle } })
  // The frame has the size of a phone, and the layout name that the styles may go by.
  const screen = await show(
    <main data-layout="page" style={{ display: 'flex', flexDirection: 'column', width: 360, height: 640 }}>
      <PlayerLines />
    </main>,
  )
  // The element that `PlayerLines` draws. `height` measures it anew at each call.
  const lines = screen.getByRole('main').element().firstElementChild
  const height = () => lines?.getBoundingClientRect().height
  // Measured before any caption shows: this is the height that has to come back in the end.
  const usual = height()
  await controller.captions.changeSubtitle([{ language: 'en', label: '' }])
  const places: unknown[] = []
  for (const [second, text] of texts.entries()) {
    // Moves the captions by hand to the second that is also the number of the cue; no film runs.
    controller.captions.moveTo(second)
    const word = screen.getByRole('button', { name: text, exact: true })
    await expect.element(word).toBeVisible()
    expect(word.element().getBoundingClientRect().right).toBeLessThan(360)
    places.push(height())
  }
  // More than 200 pixels means that the long word has wrapped into several rows. That height then
  // stays for eleven short lines, so that the picture doesn't jump with each of them, and only the
  // twelfth has the usual one again.
  expect(places[0]).toBeGreaterThan(200)
  expect(places.slice(1)).toEqual([...Array(11).fill(places[0]), usual])
})

// The first entry only completes the name of the test; the second is the layout it runs in.
it.each([
  ['beside a drawer, and large again once it has closed', 'filled'],
  ['on a small phone, and large again where there is room', 'page'],
])('shows large lines whole %s', async (_, layout) => {
  const { controller, captionSettings } = player
  const track = (text: string): PlaydeckSubtitle => {
    return { initializeType: 'string', label: '', content: `0.000 --> 9.000\n${text}\n\n` }
  }
  const subtitle = new Map([
    ['en', track('Last summer I took a night train to the sea, and nobody knew.')],
    ['fa', track('تابستان گذشته با قطار شب به دریا رفتم، و هیچ‌کس خبر نداشت.')],
  ])
  Object.assign(controller, { activeSource: { title: '', video: '', subtitle } })
  // Set before rendering, so the view starts with it and needs no notification.
  captionSettings.captionFontSize = 'large'
  const screen = await show(
    <main data-layout={layout} style={{ display: 'flex', flexDirection: 'column', width: 800, height: 160 }}>
      <PlayerLines />
    </main>,
  )
  // Both languages are chosen at once, so two lines share the 160 pixels of height.
  await controller.captions.changeSubtitle([...subtitle.keys()].map(language => ({ language, label: '' })))
  const main = screen.getByRole('main').element() as HTMLElement
  const second = screen.getByText('تابستان')
  await expect.element(second).toBeVisible()
  // These are functions because the letters and the box change during the test; a number taken
  // once would grow old.
  const letters = () => Number.parseFloat(getComputedStyle(second.element()).fontSize)
  // How far the foot of the Persian line lies below that of the box: 0 or less means that nothing
  // is cut off there.
  const end = () => second.element().getBoundingClientRect().bottom - main.getBoundingClientRect().bottom
  expect(letters()).toBe(24)
  // In 380 pixels the lines wrap more often and would run out of the box, so the letters must
  // shrink, though not below 12 pixels.
  main.style.width = '380px'
  await expect.poll(end).toBeLessThanOrEqual(0)
  expect(letters()).toBeGreaterThanOrEqual(12)
  // Switched off and on again while it is narrow. Waiting until no element with `letters` in its
  // inline style is left makes sure that the old lines are gone.
  controller.captions.setActiveSubtitle(false)
  await expect.poll(() => main.querySelector('[style*=letters]')).toBeNull()
  controller.captions.setActiveSubtitle(true)
  await expect.element(second).toBeVisible()
  // Not polled, unlike before: the line has to fit as soon as it is visible again.
  expect(end()).toBeLessThanOrEqual(0)
  // With the room back, the letters must return to 24, so a smaller size may not be kept for good.
  main.style.width = '800px'
  await expect.poll(letters).toBe(24)
})

it('takes no second tap on a word for a tap on the one that the sheet has brought there', async () => {
  // Only timeouts stand still; the clock and the animation frames run on, so the view can be drawn
  // while the test decides when the delay ends.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  const content = '0.000 --> 9.000\nNight\n\n'
  const subtitle = new Map<string, PlaydeckSubtitle>([['en', { initializeType: 'string', label: '', content }]])
  Object.assign(player.controller, { activeSource: { title: '', video: '', subtitle } })
  await player.controller.captions.changeSubtitle([{ language: 'en', label: '' }])
  const screen = await show(<LineAboveSheet height={new TranslateSheetController()} />)
  // Asks the browser what a tap in the middle of the word would hit. It is false when there is no
  // word, when something covers it and when it lets pointers through.
  const takesTaps = () => {
    const word = screen.container.querySelector('[data-at]')
    const { x = 0, y = 0, width = 0, height = 0 } = word?.getBoundingClientRect() ?? {}
    return word !== null && document.elementFromPoint(x + width / 2, y + height / 2) === word
  }
  // After 750 milliseconds taps must still be ignored, and 50 later they must count. The second
  // check is polled, as the view first has to render again.
  vi.advanceTimersByTime(750)
  expect(takesTaps()).toBe(false)
  vi.advanceTimersByTime(50)
  await expect.poll(takesTaps).toBe(true)
  // Later tests wait for real timeouts.
  vi.useRealTimers()
})

/**
 * `by` is how many pixels the line moves to the right once something is selected; 0 keeps it in
 * its place.
 */
interface SlidingLineProps {
  line: SubtitleData
  by?: number
  onSelected: (selected: WordSelection) => void
}

/** It moves when a word is tapped. */
function SlidingLine({ line, by = 50, onSelected }: SlidingLineProps) {
  // Undefined until the first selection, so the line starts without a shift. It isn't cleared
  // again: the line moves once and stays there.
  const [selection, select] = useState<WordSelection>()
  // Selects first and then tells the test, as a parent that opens a sheet on a word would do.
  const open = (selected: WordSelection) => {
    select(selected)
    onSelected(selected)
  }
  return (
    <div style={{ width: 300, translate: selection && `${by}px` }}>
      <SubtitleText
        line={line}
        coloring={player.words.coloring}
        selection={selection}
        onHold={() => undefined}
        onLetGo={() => undefined}
        onSelected={open}
        cssColor={String}
      />
    </div>
  )
}

it('takes two taps on a word for one, and leaves no click to what slides below the finger', async () => {
  // `onClick` sits on the element around the line and hears a click that bubbles up from anything
  // in it.
  const [onClick, onSelected] = [vi.fn(), vi.fn()]
  const line = { index: 0, start: 0, end: 5, text: 'The night train' }
  const screen = await show(
    // biome-ignore lint/a11y: it only listens
    <div onClick={onClick}>
      <SlidingLine line={line} onSelected={onSelected} />
    </div>,
  )
  const word = screen.getByRole('button', { name: 'night' })
  // The first tap moves the line by 50 pixels, so the second one meets whatever is there by then.
  // Still only one selection may come of it: from 1 to 1, which is "night" with words counted from
  // 0.
  await finger.doubleTap(centreOf(word.element()))
  expect(onSelected).toHaveBeenCalledExactlyOnceWith({ line, from: 1, to: 1 })
  expect(onClick).not.toHaveBeenCalled()

  // Screen readers touch and click, without a pointer.
  const train = screen.getByRole('button', { name: 'train' }).element() as HTMLElement
  // `dispatchEvent` returns false when a listener has prevented a cancelable event. True means
  // that the touch was left alone, so that a click may follow it.
  for (const type of ['touchstart', 'touchend']) {
    expect(train.dispatchEvent(new TouchEvent(type, { bubbles: true, cancelable: true }))).toBe(true)
  }
  // A click with no pointer events before it must select the word as well.
  train.click()
  expect(onSelected).toHaveBeenLastCalledWith({ line, from: 2, to: 2 })
})

it('opens what is drawn from a word right after a tap on it, and a word that is tapped where that ended', async () => {
  const onSelected = vi.fn()
  const line = { index: 0, start: 0, end: 5, text: 'The night train' }
  // With `by` at 0 nothing moves, so the two places measured next hold for the whole test.
  const screen = await show(<SlidingLine line={line} by={0} onSelected={onSelected} />)
  const [night, train] = ['night', 'train'].map(name => centreOf(screen.getByRole('button', { name }).element()))
  // For the type checker, too: what is taken out of an array may be undefined.
  if (!night || !train) throw new Error('no words')
  await finger.tap(night)
  // Starts on the word that was just tapped and goes exactly as far as the next one. It must not
  // pass for a second tap, but select both words, 1 to 2.
  await finger.drag(night, [train.x - night.x, 0])
  expect(onSelected).toHaveBeenLastCalledWith({ line, from: 1, to: 2 })
  // This tap falls where the drag ended, and right after it; it has to count as a new one.
  await finger.tap(train)
  expect(onSelected).toHaveBeenLastCalledWith({ line, from: 2, to: 2 })
})

it('shows that it waits while the media is read', async () => {
  const screen = await show(<PlayerPicture />)
  const sign = screen.getByRole('progressbar')
  await expect.element(sign).toBeVisible()
  // Without a source there is nothing left to wait for. The field alone tells nobody, so the
  // notification must follow.
  player.hasNoSource = true
  player.notifyChanged()
  await expect.element(sign).not.toBeInTheDocument()
})

it('says that there is no connection, unless the device keeps the film', async () => {
  // Kept in a variable, because the test changes it after the blocs have been installed.
  const connection = { isWatchingKeptFilm: false }
  // Installs them a second time, after `beforeEach`, now with this connection.
  installTestBlocs({ connection })
  const { controller } = player
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  const screen = await show(<PlayerPicture />)
  const message = screen.getByRole('alert')
  // Started but still changing its source: offline, this has to show the message and the waiting
  // sign together, with no failure yet.
  Object.assign(controller, { isStarted: true, isChangingSource: true })
  controller.notifyChanged()
  await expect.element(message).toHaveTextContent('offline_mode_error_text')
  await expect.element(screen.getByRole('progressbar')).toBeVisible()
  controller.recovery.failure = { kind: 'network', text: '' }
  controller.notifyChanged()
  // Texts appear as their keys here, and the message is read together with its button, hence the
  // two keys in one word.
  await expect.element(message).toHaveTextContent('offline_mode_error_texttry_again')

  // A kept film needs no connection, so the message must be the one for a player error though the
  // browser is still offline. The controller's notification is what makes the view look again.
  connection.isWatchingKeptFilm = true
  controller.recovery.failure = { kind: 'decoding', text: '' }
  controller.notifyChanged()
  await expect.element(message).toHaveTextContent('player_err_txttry_again')
  // Gives `navigator.onLine` back, which would otherwise stay false for the tests that follow.
  vi.restoreAllMocks()
})

it('opens the page of the word box unless it is empty, which stops no film', async () => {
  // The spy counts the calls and still lets them through.
  const pause = vi.spyOn(player.controller, 'pause')
  // A count of 0 gives no address, so the box is drawn as a button, and a tap on it ends in the
  // dialog with "ok".
  player.words.linkedLeitner = { id: 5, count: 0 }
  // Real routes are needed here, so the context is placed inside the page and `show` isn't used.
  const { screen, stack } = await renderPages({
    '/home/player': () => (
      <PlayerContext value={player as unknown as VideoPlayerHelpers}>
        <WordBoxHeaderButton />
      </PlayerContext>
    ),
    '/home/userLeitners/5': () => 'My words',
  })
  await screen.getByRole('button', { name: 'leitner_box' }).click()
  await screen.getByRole('button', { name: 'ok' }).click()
  expect(pause).not.toHaveBeenCalled()
  // A count that isn't known turns the same box into a link, which is why the role differs in the
  // next click.
  player.words.linkedLeitner = { id: 5, count: undefined }
  player.words.notifyChanged()
  await screen.getByRole('link', { name: 'leitner_box' }).click()
  await expect.poll(() => stack.top.address).toBe('/home/userLeitners/5')
  // Once in the whole test: the tap on the empty box has added nothing.
  expect(pause).toHaveBeenCalledOnce()
})

it('names a film that is withheld', async () => {
  const screen = await show(<ControlPanel />)
  await expect.element(screen.getByRole('heading')).toHaveTextContent('The Night Train')
})

it('shows which episode plays, however long the name of its series', async () => {
  // The name of the series is 200 characters long, far more than fits on one line of the panel.
  player.media.setCurrentMedia(Episode.create({ series_title: 'Name '.repeat(40), season_number: 8, number: 12 }))
  const screen = await show(<ControlPanel />)
  const title = screen.getByRole('heading').element()
  const place = screen.getByText('season_x_episode_x', { exact: true }).element()
  // The episode may not stick out of the heading: the long name has to give way, not the numbers.
  expect(place.getBoundingClientRect().right).toBeLessThanOrEqual(title.getBoundingClientRect().right)
})

it('keeps what long words mean in sight before the film', async () => {
  // A wide and low window, like that of a phone on its side.
  await page.viewport(664, 390)
  const word = { title: 'responsibilities', subtitle: 'مسئولیت‌ها', isTranslationKey: false }
  // The last word has 45 letters and no place to break.
  const data = { idioms: [{ ...word, title: 'by the way' }], vocabulary: [word, { ...word, title: 'sea'.repeat(15) }] }
  // Put in place before rendering, so no notification is needed.
  Object.assign(player.intro, { data, secondsRemaining: 9 })
  const screen = await show(<VideoIntroPreview />)
  // Skips the first list and takes the second.
  const [, words] = screen.getByRole('list').elements()
  // `scrollWidth` is larger than `clientWidth` as soon as something sticks out at the side. A
  // missing list fails here as well, since undefined can't be compared.
  expect(words?.scrollWidth).toBeLessThanOrEqual(words?.clientWidth ?? 0)
})
