/*
 * Renders the queue sheet in a real browser with 240 films and checks that it opens at the playing
 * one, moves the mark when another plays, and scrolls by keyboard. The player is a bare object
 * with just the parts that the sheet needs.
 */
import { ActionsRepository } from 'material_app/blocs/player/ActionsRepository.ts'
import { MediaBloc } from 'material_app/blocs/player/MediaBloc.ts'
import { PlayQueue } from 'material_app/blocs/player/PlayQueue.ts'
import type { VideoPlayerHelpers } from 'material_app/blocs/player/VideoPlayerHelpers.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { PlaydeckController } from 'playdeck/domain/PlaydeckController.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { PlayQueueItem } from 'shared/models/PlayQueueItem.ts'
import { VideoPlayerArgument } from 'shared/models/VideoPlayerArgument.ts'
import { expect, it } from 'vitest'
import { userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { MediaQueueSheet } from './MediaQueueSheet.tsx'
import { PlayerContext } from './PlayerContext.ts'

/**
 * Each id equals the index, so film 179 stands far below the first screenful and only shows if the
 * sheet scrolled to it.
 */
const films = Array.from({ length: 240 }, (_, id) =>
  PlayQueueItem.create({ id, type: 'movie', title: `Film ${id}`, url: '' }),
)

it('opens a long queue at what plays, and follows it with the mark', async () => {
  installTestBlocs()
  // Answers the queue's request in place of the server.
  Bloc.mainDataManager = { getPlayQueue: async () => ({ status: true, data: films }) } as never
  const controller = new PlaydeckController()
  const actions = new ActionsRepository(controller)
  // The sheet scrolls only if its id differs from the one the queue remembers, so an open sheet
  // with an id is needed.
  actions.change({ openSheets: [{ type: 'queue', id: 'first' }] })
  const media = new MediaBloc(undefined)
  const player = { queue: new PlayQueue(), media, actions, argument: VideoPlayerArgument.create({ id: 179 }) }
  const screen = await render(
    <PlayerContext value={player as unknown as VideoPlayerHelpers}>
      <div role="dialog" tabIndex={-1}>
        <MediaQueueSheet />
      </div>
    </PlayerContext>,
  )
  // Without exact, a name also matches as a part: "Film 17" would find "Film 170" too.
  const film = (id: number) => screen.getByRole('button', { name: `Film ${id}`, exact: true })
  await expect.element(film(179)).toBeInViewport({ ratio: 1 })
  await expect.element(film(179)).toHaveAttribute('aria-pressed', 'true')
  // Far fewer rows than the 240 films: only those near the visible part are built.
  expect(screen.getByRole('listitem').elements().length).toBeLessThan(100)

  // The argument is exchanged before media announces the change, so that listeners already read
  // 180.
  player.argument = VideoPlayerArgument.create({ id: 180 })
  media.notifyChanged()
  await expect.element(film(180)).toHaveAttribute('aria-pressed', 'true')
  await expect.element(film(179)).toHaveAttribute('aria-pressed', 'false')

  // An opened sheet has the focus itself.
  const place = () => film(179).element().getBoundingClientRect().top
  const before = place()
  screen.getByRole('dialog').element().focus()
  await userEvent.keyboard('{PageDown}')
  // Scrolling down moves the row up, so its top gets smaller; polling leaves time for the
  // movement.
  await expect.poll(place).toBeLessThan(before)
})
