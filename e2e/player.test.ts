/*
 * Plays films in a browser on a freshly built test page and checks the player behind
 * `window.player`: starting, switching, captions, ending, and coming through many kinds of
 * trouble. `watch` opens a page, lets the test set up its trouble and only then hands over the
 * film, from 9 seconds on. What goes on inside is read by evaluating functions in the page; these
 * cannot see the variables of the test and get them as arguments. Many tests run side by side on
 * one app, so trouble is ordered for a single page.
 */
import { rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import type { PlaydeckSubtitle } from 'playdeck/domain/captions/PlaydeckSubtitle.ts'
import type { BrowserContextOptions, Page, Route } from 'playwright'
import { build } from 'vite'
import { afterAll, beforeAll, describe, expect, it } from 'vitest'
import { button, holdBack, order, press, useApp } from './app.ts'

/**
 * The process id keeps runs that go on at the same time out of each other's folder.
 */
const builtPage = join(tmpdir(), `player-${process.pid}`)
beforeAll(async () => {
  const root = fileURLToPath(new URL('player', import.meta.url))
  // The folder lies outside of `root`, where Vite empties it only when told to.
  await build({ root, logLevel: 'error', build: { outDir: builtPage, emptyOutDir: true } })
})
afterAll(() => rm(builtPage, { recursive: true }))
const app = useApp(builtPage)

const film = '/media/the-yellow-umbrella/master.m3u8'
/** Segments of 6 seconds: these begin at 12 seconds. */
const laterSegments = '**/media/**/{002,003,004,005,006,007,008,009,010,011}.ts'

/** A page with a player; `prepare` orders trouble before the film begins at 9 seconds. */
async function watch(prepare?: (page: Page) => Promise<unknown>, options?: BrowserContextOptions): Promise<Page> {
  const page = await app.open('/', options)
  // Trouble has to be in place before the film is handed over, or its first requests would slip
  // past.
  await prepare?.(page)
  await page.evaluate(video => {
    const url = video.replace('master.m3u8', 'en.srt')
    const subtitle = new Map([['en', { initializeType: 'network', label: 'English', url } as const]])
    window.player.changeSource({ title: 'A film', video, subtitle }, { position: 9 })
  }, film)
  return page
}

/** Some trouble takes the player 20 seconds to notice. */
const reaches = (page: Page, position: number) =>
  page.waitForFunction(position => window.player.position >= position && window.player.isPlaying, position)

const position = (page: Page) => page.evaluate(() => window.player.position)

/** Where the stretch began that plays now: the film goes on while a test looks. */
const beganAt = (page: Page) =>
  page.evaluate(() => {
    const { played, currentTime } = window.player.video
    // `played` is not an array, so its ranges are copied into pairs. The search allows one second
    // past the end of a range, in case the time has moved further than the range shows: with 9–12
    // and 18–19.5 and a time of 19.8 the stretch began at 18.
    const all = Array.from({ length: played.length }, (_, index) => [played.start(index), played.end(index)] as const)
    // Where it has just gone, nothing may have been played yet.
    const [start] = all.find(([start, end]) => start <= currentTime && currentTime < end + 1) ?? []
    return start ?? currentTime
  })

/** What the app is told of the film. */
function messagesOf(page: Page): string[] {
  const messages: string[] = []
  // The array goes on filling after it is returned. Messages from before the call are missing, so
  // the call must come before whatever the test wants to hear.
  page.on('console', message => messages.push(message.text()))
  return messages
}

it('stands paused where the browser does not let it play, until the viewer taps', async () => {
  const page = await app.open('/')
  const told = messagesOf(page)
  // Whatever a test evaluates in the page counts as a tap: so wait for a message instead.
  const isReady = page.waitForEvent('console', message => message.text() === 'ready')
  // Both listeners stand before this navigation, or the message could be missed. The film comes
  // with the address, so nothing has to be evaluated to hand it over.
  await page.goto(`/?${film}`)
  await isReady
  const shown = () => {
    const { isPlaying, isBuffering, position, recovery } = window.player
    return { isPlaying, isBuffering, position, failure: recovery.failure }
  }
  expect(await page.evaluate(shown)).toEqual({ isPlaying: false, isBuffering: false, position: 0, failure: undefined })
  expect(told).toEqual(['ready'])
  await press(button(page, 'Play'))
  await reaches(page, 1)
  expect(told).toEqual(['ready', 'A film plays'])
})

it('changes quality and film, and keeps quality, speed and volume', async () => {
  const page = await watch()
  const told = messagesOf(page)
  const speed = () => {
    const { speeds, selectedSpeedIndex, playbackSpeedIndex } = window.player
    // An index of 0 is a valid choice, so only a missing one falls back to the second.
    return speeds[selectedSpeedIndex ?? playbackSpeedIndex]
  }
  expect(await page.evaluate(speed)).toBe(1)
  await page.evaluate(() => {
    window.player.setPlaybackSpeed(2)
    window.player.setVolume(0.3)
  })
  expect(await page.evaluate(speed)).toBe(2)
  await reaches(page, 10)
  expect(await page.evaluate(() => window.player.qualities)).toEqual(['Auto', '720p', '480p', '360p'])
  const before = await position(page)
  await page.evaluate(() => window.player.switchToQuality('360p'))
  await page.waitForFunction(() => window.player.video.videoHeight === 360)
  // The film must go on from where it was: with 10.4 seconds before the switch, the place now lies
  // between 10.4 and 25.4 and not at the start.
  expect(await position(page)).toBeGreaterThan(before)
  expect(await position(page)).toBeLessThan(before + 15)

  // Of two films asked for at once only the later one comes.
  await page.evaluate(() => {
    window.player.changeSource({ title: 'Train', video: '/media/the-night-train/master.m3u8' })
    window.player.changeSource({ title: 'Fox', video: '/media/the-fox-and-the-moon/master.m3u8' }, { position: 20 })
  })
  await reaches(page, 21)
  // The browser's own list of resources shows that nothing of the first film was loaded, not even
  // its playlist.
  const loaded = () => performance.getEntriesByType('resource').filter(({ name }) => name.includes('the-night-train'))
  expect(await page.evaluate(loaded)).toEqual([])
  const kept = () => {
    const { video, activeSourceName } = window.player
    return [video.playbackRate, video.volume, activeSourceName, video.videoHeight]
  }
  // Speed, volume and quality were set on the first film and must hold for the next one.
  expect(await page.evaluate(kept)).toEqual([2, 0.3, '360p', 360])
  expect(told.filter(message => message.includes('plays'))).toEqual(['A film plays', 'Fox plays'])
})

it('steps from line to line and follows them while it plays', async () => {
  const page = await watch()
  await reaches(page, 9.2)
  await page.evaluate(async () => {
    const { player } = window
    const folder = '/media/the-yellow-umbrella'
    const subtitle = new Map<string, PlaydeckSubtitle>([
      ['en', { initializeType: 'network', label: 'English', url: `${folder}/en.vtt` }],
      ['fa', { initializeType: 'network', label: 'فارسی', url: `${folder}/fa.srt` }],
    ])
    // It stands until the test is there: the line is soon over.
    const source = { title: 'Umbrella', video: `${folder}/master.m3u8`, subtitle }
    player.changeSource(source, { position: 7.4, autoPlay: false })
    // The tracks are asked for by other names than the keys `en` and `fa` of the map, and have to
    // be found all the same.
    await player.captions.changeSubtitle([
      { language: 'english', label: '' },
      { language: 'per', label: '' },
    ])
  })
  const shown = () => {
    const { captions, isPlaying, position } = window.player
    const lines = [captions.currentCaptionData, captions.currentSecondaryCaptionData]
    return { lines: lines.map(line => line?.text), isPlaying, position }
  }
  const shows = (line: string) =>
    page.waitForFunction(line => window.player.captions.currentCaptionData?.text === line, line)
  await shows('Sara has a big yellow umbrella.')
  await page.evaluate(async () => {
    const { player } = window
    const { captions } = player
    const line = captions.currentCaptionData
    await player.play()
    // A long press: the pause comes when the line is over.
    captions.hold()
    // Plays until 0.1 seconds after the end of the line, checked frame by frame; the line must
    // still be shown after that. Without a line the loop ends at once.
    while (line && player.video.currentTime < line.end + 0.1) await new Promise(requestAnimationFrame)
    if (line) captions.select({ line, from: 0, to: 0 })
    player.pause()
  })
  await shows('Sara has a big yellow umbrella.')

  await page.evaluate(async () => {
    const { captions } = window.player
    // The three steps start together, without waiting for one another, and none of them may be
    // lost.
    await Promise.all([captions.goToNextCaption(), captions.goToNextCaption(), captions.goToNextCaption()])
  })
  const after = await page.evaluate(shown)
  expect(after).toMatchObject({
    lines: ['An old man sits next to her. He is wet and cold.', expect.stringMatching(/[آ-ی]/)],
    isPlaying: false,
  })
  await page.evaluate(() => window.player.captions.goToPreviousCaption())
  expect(await page.evaluate(shown)).toMatchObject({
    lines: [expect.stringContaining('The bus comes'), expect.any(String)],
  })
  expect(await position(page)).toBeLessThan(after.position)

  // Playing on from the earlier line must bring the later one back by itself.
  await press(button(page, 'Play'))
  await shows('An old man sits next to her. He is wet and cold.')
})

it('goes on and back by seconds where the captions are missing', async () => {
  // The page of text arrives with status 200, so only its content shows that these are no
  // captions.
  const page = await watch(page => page.route('**/en.srt', route => route.fulfill({ body: '<p>Please sign in</p>' })))
  await reaches(page, 9.2)
  const places = page.evaluate(async () => {
    const { player } = window
    const failures: string[] = []
    player.callbacks.onSubtitleFailure = label => failures.push(label)
    await player.captions.changeSubtitle([{ language: 'en', label: '' }])
    // Paused first, so that the differences hold the jumps alone: 15 seconds on and 10 back, to
    // within 0.05.
    player.pause()
    const from = player.position
    await player.captions.goToNextCaption()
    const on = player.position
    await player.captions.goToPreviousCaption()
    return { failures, on: on - from, back: player.position - on }
  })
  expect(await places).toEqual({ failures: ['English'], on: expect.closeTo(15, 1), back: expect.closeTo(-10, 1) })
})

it('begins where the viewer went while it loaded', async () => {
  // A promise runs its function at once, so `release` is already the real one when the test calls
  // it.
  let release = () => {}
  const released = new Promise<void>(resolve => (release = resolve))
  const page = await watch(page => page.route('**/*.ts', route => released.then(() => route.continue())))
  // The segments are still held back, so the wish for 30 comes before anything could play at 9.
  // The later wish has to win.
  await page.evaluate(() => window.player.seekTo(30))
  release()
  await reaches(page, 30.2)
  expect(await beganAt(page)).toBeCloseTo(30, 0)
})

it('loads nothing more when the viewer has left, and lets the screen go dark', async () => {
  const page = await watch(async page => {
    // An init script runs only in documents loaded after it, hence the reload below. The replaced
    // wake lock writes `dark` when it is released, which makes the release visible to the test.
    await page.addInitScript(() => {
      navigator.wakeLock.request = async () => ({ release: async () => console.log('dark') }) as never
    })
    await page.clock.install()
    await page.reload()
  })
  const told = messagesOf(page)
  await reaches(page, 9.2)
  expect(told).not.toContain('dark')
  await page.evaluate(film => {
    window.player.dispose()
    // A disposed player must ignore a new film, or its requests would show up below.
    window.player.changeSource({ title: '', video: film })
  }, film)
  const requests: string[] = []
  page.on('request', request => requests.push(request.url()))
  // Runs a minute of timers without waiting for it, so that a retry or poll left behind would fire
  // now and send its request.
  await page.clock.runFor(60_000)
  await expect.poll(() => page.workers()).toEqual([])
  expect(requests).toEqual([])
  expect(told).toContain('dark')
})

it('tells its views nothing while it merely plays', async () => {
  const page = await watch()
  // Loading has to be well ahead first, so that its news does not mix with what is counted.
  await page.waitForFunction(() => window.player.clock.bufferedEnd > 70)
  const told = page.evaluate(async () => {
    const counts = { player: 0, clock: 0 }
    window.player.subscribe(() => counts.player++)
    window.player.clock.subscribe(() => counts.clock++)
    // Twenty calls from the clock show that the film does move meanwhile; the subscribers of the
    // player itself must hear nothing.
    while (counts.clock < 20) await new Promise(requestAnimationFrame)
    return counts.player
  })
  expect(await told).toBe(0)
})

it('ends, too, where the last moment of a film is missing', async () => {
  const page = await watch(async page => {
    await holdBack(page, laterSegments)
    await page.route('**/video.m3u8', async route => {
      const playlist = await (await route.fetch()).text()
      // Splits behind `001.ts`, so the first part is the playlist with its header and two
      // segments, 12 seconds together. The third, of 0.1 seconds, is held back and not let go: the
      // film claims 12.1 seconds and delivers 12.
      const [twoSegments] = playlist.split(/(?<=001\.ts\n)/)
      await route.fulfill({ body: `${twoSegments}#EXTINF:0.1,\n002.ts\n#EXT-X-ENDLIST` })
    })
  })
  await page.waitForFunction(() => window.player.isAtEnd && !window.player.isBuffering)
  expect(Math.round(await position(page))).toBe(12)
})

it('reports the end once, and plays from the start again', async () => {
  const page = await watch(undefined, { viewport: { width: 400, height: 800 } })
  await reaches(page, 9.5)
  expect(await page.evaluate(() => window.player.video.videoHeight)).toBe(480)
  const ends = page.evaluate(
    () =>
      new Promise<number>(resolve => {
        let count = 0
        window.player.callbacks.onReachedEnd = () => {
          count++
          // Waits 0.7 seconds after the first report, so that a second one would still be counted
          // and make it 2.
          setTimeout(() => resolve(count), 700)
        }
        window.player.seekTo(window.player.duration - 0.5)
      }),
  )
  expect(await ends).toBe(1)
  // A change of quality must neither set the film going again nor take it away from its end.
  await page.evaluate(() => window.player.switchToQuality('360p'))
  expect(await page.evaluate(() => [window.player.isAtEnd, window.player.isPlaying])).toEqual([true, false])
  await press(button(page, 'Play'))
  await reaches(page, 0.5)
  expect(await beganAt(page)).toBeLessThan(5)
  // Left at its end, and opened to go on from there.
  await page.evaluate(() => {
    const { activeSource, duration } = window.player
    // A place in the last second counts as the end, so the film has to start over instead of
    // ending at once.
    if (activeSource) window.player.changeSource(activeSource, { position: Math.floor(duration) })
  })
  await page.waitForFunction(() => window.player.isPlaying && !window.player.isChangingSource)
  expect(await beganAt(page)).toBeLessThan(5)
})

describe('comes through', () => {
  it.concurrent.each([
    ['that fail', 'status=503,times=5'],
    ['that are cut off', 'cut=2000,times=5'],
    ['that stall', 'delay=30000,times=1'],
  ])('segments %s', async (_, trouble) => {
    // The film begins at 9 seconds and the trouble at 12, so reaching 13 takes a segment that was
    // in trouble.
    const page = await watch(page => order(page, laterSegments, trouble))
    await reaches(page, 13)
  })

  it.concurrent('a segment that always breaks off', async ({ expect }) => {
    // Segment 002 covers 12 to 18 seconds and does not come whole. Reaching 18.3 means that it was
    // left out, and a stretch that began before 20 means that the film went on right behind it.
    const page = await watch(page => order(page, '**/002.ts', 'cut=2000'))
    await reaches(page, 18.3)
    expect(await beganAt(page)).toBeLessThan(20)
  })

  it.concurrent('a segment that is nowhere', async ({ expect }) => {
    const page = await watch(page => order(page, '**/002.ts', 'status=404'))
    await reaches(page, 18.3)
    expect(await beganAt(page)).toBeLessThan(20)
  })

  // The last value of a row lists what the app must be told: an error and a notice where the film
  // cannot be decoded, and nothing for web pages, which say nothing about the device.
  it.concurrent.for<[string, (route: Route) => Promise<void>, string[]]>([
    ['a film that this device cannot decode', garble, ['error at Auto', 'notice']],
    ['pages in place of a film', route => route.fulfill({ body: '<p>Please sign in</p>' }), []],
  ])('%s: it says what is true, and says it once', async ([, answer, told], { expect }) => {
    const page = await watch(async page => {
      await page.route('**/*.ts', answer)
      await page.evaluate(() => {
        const { callbacks } = window.player
        callbacks.onDecoderError = () => console.log(`error at ${window.player.activeSourceName}`)
        callbacks.onDeviceSupportNotice = () => console.log('notice')
      })
    })
    const messages = messagesOf(page)
    const gaveUp = () => page.waitForFunction(() => window.player.recovery.failure)
    await gaveUp()
    await press(button(page, 'Play'))
    // The library may leave the lowest quality before its failure is told.
    const said = () => messages.filter(message => /error at Auto|notice/.test(message))
    await expect.poll(said).toEqual(told)
    // Play asks for another attempt, and the list must be the same after it as before.
    await gaveUp()
    expect(said()).toEqual(told)
  })

  it.concurrent('an address that has run out', async ({ expect }) => {
    const page = await watch(async page => {
      await order(page, laterSegments, 'status=403')
      await order(page, '**/en.srt', 'status=403')
      // A request for the new address lifts the refusal of the captions and is served from the
      // real folder. The renewed segments escape the other refusal because the path that the page
      // asks for has no `/media/` in it.
      await page.route('**/renewed/**', async route => {
        await order(page, '**/en.srt', '')
        await route.continue({ url: route.request().url().replace('renewed', 'media/the-yellow-umbrella') })
      })
      await page.evaluate(() => {
        const { callbacks, captions } = window.player
        callbacks.onSourceExpired = async ({ title, subtitle = new Map() }) => {
          // The captions are chosen while their address is still refused, so they have to be
          // fetched again with the renewed source.
          await captions.changeSubtitle([{ language: 'en', label: '' }])
          const files = [...subtitle].map(([language, file]) => [language, { ...file }] as const)
          return { title, video: '/renewed/master.m3u8', subtitle: new Map(files) }
        }
      })
    })
    await reaches(page, 13)
    expect(await page.evaluate(() => window.player.activeSource?.video)).toBe('/renewed/master.m3u8')
    await page.waitForFunction(() => window.player.captions.hasLines)
  })

  it.concurrent.each([
    ['can’t be reached', (route: Route) => route.abort('connectionrefused')],
    ['answers with the page of a filter', (route: Route) => route.fulfill({ status: 403, body: '<p>Forbidden</p>' })],
    ['sends such a page in place of the film', (route: Route) => route.fulfill({ body: '<html>Forbidden</html>' })],
  ])('a host that %s for a while: the film goes on by itself', async (_, answer) => {
    const page = await watch(async page => {
      await page.clock.install()
      await page.route(laterSegments, answer)
    })
    await page.waitForFunction(() => window.player.recovery.failure)
    await page.unroute(laterSegments)
    // Moves the page's clock ten seconds on. Nobody presses Play here, so the player has to try
    // again by a timer of its own.
    await page.clock.runFor(10_000)
    await reaches(page, 12.5)
    expect(await beganAt(page)).toBeLessThan(14)
  })

  it.concurrent('a lost connection: it says so, and goes on from there when asked', async ({ expect }) => {
    const page = await watch(async page => {
      await order(page, laterSegments, 'drop')
      await order(page, '**/en.srt', 'drop')
    })
    await page.evaluate(() => window.player.captions.changeSubtitle([{ language: 'en', label: '' }]))
    await page.waitForFunction(() => window.player.recovery.failure?.kind === 'network')
    // Where the segments that have come end.
    expect(await position(page)).toBeLessThanOrEqual(12)
    await order(page, laterSegments, '')
    await order(page, '**/en.srt', '')
    await press(button(page, 'Play'))
    await reaches(page, 12.5)
    const place = await beganAt(page)
    // Either the stretch from 9 simply goes on, or a new one begins near 12, where the loaded
    // segments end.
    expect(place).toBeGreaterThan(8)
    expect(place).toBeLessThan(14)
    // The captions were dropped as well, and the one press on Play must bring them back too.
    await page.waitForFunction(() => window.player.captions.hasLines)
  })
})

// Alone: beside other films its data comes late, which is trouble of another kind.
it('comes through a quality that cannot be decoded', async () => {
  await app.closePages()
  const reports: string[] = []
  // Replaced during the preparation and called once the broken quality has been asked for.
  let letOthersCome = async () => {}
  // On a fast line the player tries this quality by itself, before anybody asks for it.
  const page = await watch(async page => {
    await page.route('**/720p/*.ts', garble)
    // What has come in another quality would be played to its end.
    letOthersCome = await holdBack(page, /\/(360|480)p\/(00[2-9]|01\d)\.ts$/)
    // Reports are caught here instead of being sent on, and are read at the end of the test.
    await page.route('**/envelope/**', route => {
      reports.push(route.request().postData() ?? '')
      return route.fulfill({ json: {} })
    })
    await page.evaluate(() => window.reporting)
  })
  await reaches(page, 9.2)
  await page.evaluate(() => window.player.switchToQuality('720p'))
  // Until here no segment of 360p or 480p from 12 seconds on could come, only the broken 720p. Now
  // the player has something to fall back on.
  await letOthersCome()
  await reaches(page, 15)
  expect(await page.evaluate(() => window.player.video.videoHeight)).toBeLessThan(720)
  const told = expect.poll(() => reports.join())
  // The reports are joined into one text, and the `s` lets the dot run over line breaks. The
  // recovery has to be reported after the error.
  await told.toMatch(/PlaybackMediaCodecException.*playback_recovered_after_codec_error/s)
})

describe('plays a film as services publish it:', () => {
  beforeAll(() => app.closePages())

  // Unlike `watch`, this takes any address, starts at 0 unless told otherwise and brings no
  // captions. `prepare` runs before the film here too.
  const open = async (video: string, position = 0, prepare?: (page: Page) => Promise<unknown>) => {
    const page = await app.open('/')
    await prepare?.(page)
    const film = { title: 'A film', video }
    await page.evaluate(([film, position]) => window.player.changeSource(film, { position }), [film, position] as const)
    return page
  }

  it.concurrent('with a dub as its default, whose English sound is heard', async ({ expect }) => {
    const page = await open('/media/playlists/dubbed.m3u8')
    await reaches(page, 1)
    // Which tracks the player chose is read from the files it loaded.
    const loaded = await page.evaluate(() =>
      performance
        .getEntriesByType('resource')
        .map(({ name }) => name)
        .join(),
    )
    expect(loaded).toMatch(/the-yellow-umbrella\/360p\/\d+\.ts/)
    expect(loaded).not.toContain('the-night-train')
  })

  it.concurrent('with codecs that are not those of the film', async () => {
    await reaches(await open('/media/playlists/wrong-codecs.m3u8'), 1)
  })

  it.concurrent('in one file, of which the server sends all for each part', async ({ expect }) => {
    const folder = `${app.address}/media/the-yellow-umbrella/360p`
    const names = ['000', '001', '002', '003', '004', '005']
    const segments = await Promise.all(
      names.map(async name => Buffer.from(await (await fetch(`${folder}/${name}.ts`)).arrayBuffer())),
    )
    // A byte range without an offset begins where the one before ended: lengths of 500 and 300
    // mean bytes 0–499 and 500–799.
    const lines = segments.map(({ length }) => `#EXTINF:6,\n#EXT-X-BYTERANGE:${length}\nwhole.ts\n`)
    const playlist = `#EXTM3U\n#EXT-X-VERSION:4\n#EXT-X-TARGETDURATION:6\n${lines.join('')}#EXT-X-ENDLIST`
    const page = await open('/parts.m3u8', 13, async page => {
      await page.route('**/parts.m3u8', route => route.fulfill({ body: playlist }))
      // Answers a request for a part with the whole file. Beginning at 13 seconds the player needs
      // the third segment, and has to find it within all the bytes.
      await page.route('**/whole.ts', route => route.fulfill({ body: Buffer.concat(segments) }))
    })
    await reaches(page, 13.5)
    expect(await page.evaluate(() => window.player.duration)).toBeCloseTo(36, 0)
  })

  it.concurrent('as sound alone: the shape of the picture before is forgotten', async () => {
    const page = await open(film, 0, page =>
      page.route('**/film.wav', route => route.fulfill({ body: silence(60), contentType: 'audio/wav' })),
    )
    // The shape must be known first, or its absence later would prove nothing.
    await page.waitForFunction(() => window.player.aspectRatio)
    await page.evaluate(() => window.player.changeSource({ title: 'A talk', video: '/film.wav' }))
    await reaches(page, 0.5)
    await page.waitForFunction(() => window.player.aspectRatio === undefined)
  })

  it.concurrent('in one file that the server sends only from its beginning: nobody is thrown back to it', async ({
    expect,
  }) => {
    const page = await open('/film.wav', 0, page =>
      page.route('**/film.wav', route => route.fulfill({ body: silence(60), contentType: 'audio/wav' })),
    )
    await reaches(page, 2)
    await page.evaluate(() => window.player.seekTo(30))
    await page.waitForTimeout(300)
    // A seek that cannot be met must leave the sound about where it was: past the 2 seconds
    // already played, neither back at 0 nor at 30.
    expect(await position(page)).toBeGreaterThan(2)
    expect(await position(page)).toBeLessThan(10)
  })
})

/** A sound file of so many seconds. */
function silence(seconds: number): Buffer {
  const rate = 8000
  // The 44 bytes of a WAV header, read as latin1 so that one character is one byte. The dots keep
  // the places of the four numbers that are filled in below.
  const head = Buffer.from('RIFF....WAVEfmt \x10\0\0\0\x01\0\x01\0........\x01\0\x08\0data....', 'latin1')
  // This size leaves out the first 8 bytes of the file: 60 seconds have 480,000 bytes of sound,
  // which makes 480,036.
  head.writeUInt32LE(36 + rate * seconds, 4)
  head.writeUInt32LE(rate, 24)
  // One channel with one byte per sample, so bytes per second and samples per second are the same
  // number.
  head.writeUInt32LE(rate, 28)
  head.writeUInt32LE(rate * seconds, 40)
  // In unsigned 8-bit sound 128 is the middle and therefore silence.
  return Buffer.concat([head, Buffer.alloc(rate * seconds, 128)])
}

/** Spoils the pictures of a segment and leaves everything around them whole. */
async function garble(route: Route): Promise<void> {
  const response = await route.fetch()
  const body = await response.body()
  // A transport stream consists of packets of 188 bytes, and the loop relies on the body beginning
  // at the edge of one. The lower 13 bits after a packet's first byte name its stream; packets
  // other than those of 256 stay untouched, so sound and tables remain whole.
  const [packetSize, videoStream] = [188, 256]
  let packetsOfPicture = 0
  for (let start = 0; start < body.length; start += packetSize) {
    if ((body.readUInt16BE(start + 1) & 0x1fff) !== videoStream) continue
    // This bit marks a packet in which a new unit begins, here a picture, and the count starts
    // again from 0.
    const beginsPicture = body.readUInt8(start + 1) & 0x40
    packetsOfPicture = beginsPicture ? 0 : packetsOfPicture + 1
    // Packets 0 to 7 of a picture stay as they are, so the headers at its beginning survive and
    // only the data behind them is spoilt. A picture of 8 packets or fewer passes unharmed.
    if (packetsOfPicture < 8) continue
    const hasMoreHeader = body.readUInt8(start + 3) & 0x20
    // An extra field may follow the 4 bytes of the packet header, with its length in its first
    // byte: a length of 7 gives 4 + 1 + 7 = 12. Overwriting it would damage more than the picture.
    const headerSize = hasMoreHeader ? 5 + body.readUInt8(start + 4) : 4
    // Gives values from 1 to 255 and no 0, so the noise cannot form a start code of its own, which
    // begins with zero bytes. It is the same noise in every run.
    for (let i = start + headerSize; i < start + packetSize; i++) body.writeUInt8(((i * 7919) % 255) + 1, i)
  }
  // Status and headers are those of the real answer; the body has kept its length, as bytes were
  // only replaced.
  await route.fulfill({ response, body })
}
