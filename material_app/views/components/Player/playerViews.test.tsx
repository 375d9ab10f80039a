import { ActionsRepository } from 'material_app/blocs/player/ActionsRepository.ts'
import { MediaBloc } from 'material_app/blocs/player/MediaBloc.ts'
import type { VideoPlayerHelpers } from 'material_app/blocs/player/VideoPlayerHelpers.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import type { PlaydeckSubtitle } from 'playdeck/domain/captions/PlaydeckSubtitle.ts'
import { PlaydeckController } from 'playdeck/domain/PlaydeckController.ts'
import type { ReactNode } from 'react'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Movie } from 'shared/models/Movie.ts'
import { VideoPlayerArgument } from 'shared/models/VideoPlayerArgument.ts'
import { afterEach, beforeEach, expect, it } from 'vitest'
import { render } from 'vitest-browser-react'
import { ControlPanel } from './ControlPanel.tsx'
import { PlayerContext } from './PlayerContext.ts'
import { PlayerLines } from './PlayerLines.tsx'
import { PlayerPicture } from './PlayerPicture.tsx'

class NoIntro extends Bloc {
  phase = 'idle'
}

/** A player that has been given nothing to play. */
class TestPlayer extends Bloc {
  hasNoSource = false
  readonly argument = VideoPlayerArgument.create({ enableDownload: false })
  readonly controller = this.part(new PlaydeckController())
  readonly actions = this.part(new ActionsRepository(this.controller))
  readonly intro = this.part(new NoIntro())
  readonly media = this.part(new MediaBloc(Movie.create({ title: 'The Night Train', need_change_ip: true })))
}

let player: TestPlayer
beforeEach(() => {
  installTestBlocs()
  player = new TestPlayer()
})
afterEach(() => player.dispose())

const show = (view: ReactNode) =>
  render(<PlayerContext value={player as unknown as VideoPlayerHelpers}>{view}</PlayerContext>)

it('shows the second captions when the first can not be had, as Persian runs', async () => {
  const { controller } = player
  const track = (label: string, text: string): PlaydeckSubtitle => ({
    initializeType: 'string',
    label,
    content: `00:00:00,000 --> 00:00:09,000\n${text}\n\n`,
  })
  const tracks = { en: track('English', 'x'.repeat(1_000_000)), fa: track('فارسی', 'OK، با John رفتم.') }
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

it('shows that it waits while the media is read', async () => {
  const screen = await show(<PlayerPicture />)
  const sign = screen.getByRole('progressbar')
  await expect.element(sign).toBeVisible()
  player.hasNoSource = true
  player.notifyChanged()
  await expect.element(sign).not.toBeInTheDocument()
})

it('names a film that is withheld', async () => {
  const screen = await show(<ControlPanel />)
  await expect.element(screen.getByRole('heading')).toHaveTextContent('The Night Train')
})
