/*
 * Checks that an address reloaded by the player reaches the episode it belongs to, and that in the
 * other cases the very same object comes back.
 */
import { Episode } from 'shared/models/Series.ts'
import { expect, it } from 'vitest'
import { playedIn, withPlayed } from './withPlayed.ts'

const address = 'https://tavik.example/new.m3u8'
const withheld = Episode.create({ id: 7, need_change_ip: true })

it('gives the address that the player had to ask for to the title that it names, and to no other', () => {
  const played = playedIn({ kind: 'episode', id: 7, reloadedPlayerTranscodeUrl: address })
  expect(withPlayed(withheld, played)).toMatchObject({ id: 7, transcode_url: address, need_change_ip: false })
  // The first differs by id; the second has an address of its own, which must win.
  const others = [{ ...withheld, id: 8 }, Episode.create({ id: 7, transcode_url: 'https://tavik.example/own.m3u8' })]
  for (const other of others) expect(withPlayed(other, played)).toBe(other)
  // The movie shares id 7 with the episode, so the kind has to decide.
  for (const result of [undefined, 'closed', { kind: 'movie', id: 7, reloadedPlayerTranscodeUrl: address }]) {
    expect(withPlayed(withheld, playedIn(result))).toBe(withheld)
  }
})
