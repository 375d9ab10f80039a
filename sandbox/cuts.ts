import { readFileSync } from 'node:fs'
import { type Context, Hono } from 'hono'
import { Refusal } from './Refusal.ts'
import { srt, vtt } from './studio/story.ts'
import { inGerman } from './world/captions.ts'
import { cutNamed, type Footage, pieceSeconds, type Stretch } from './world/footage.ts'

/** The pieces of one quality, as they lie among the files of the story. */
function piecesOf({ story, from, to }: Stretch, quality: string): readonly string[] {
  const first = Math.round(from / pieceSeconds)
  return Array.from({ length: Math.ceil((to - from) / pieceSeconds) }, (_, i) => {
    const length = Math.min(pieceSeconds, to - from - i * pieceSeconds)
    const name = String(first + i).padStart(3, '0')
    return `#EXTINF:${length.toFixed(3)},\n/media/${story}/${quality}/${name}.ts`
  })
}

const playlist = ({ stretches }: Footage, quality: string): string =>
  [
    '#EXTM3U',
    '#EXT-X-VERSION:3',
    `#EXT-X-TARGETDURATION:${pieceSeconds}`,
    '#EXT-X-MEDIA-SEQUENCE:0',
    '#EXT-X-PLAYLIST-TYPE:VOD',
    stretches.map(stretch => piecesOf(stretch, quality).join('\n')).join('\n#EXT-X-DISCONTINUITY\n'),
    '#EXT-X-ENDLIST\n',
  ].join('\n')

/** All stories come in the same qualities, under the same names. */
const masterPlaylist = ({ stretches }: Footage): string =>
  readFileSync(new URL(`./media/${stretches[0]?.story}/master.m3u8`, import.meta.url), 'utf8')

const footageOf = (context: Context): Footage => {
  const found = cutNamed(context.req.param('name') ?? '')
  if (!found) throw new Refusal(404, 'There is no such film')
  return found
}

/** What comes with the address of a playlist belongs to all addresses in it. */
const withQuery = (playlist: string, { req }: Context): string =>
  playlist.replace(/^[^#\n].*$/gm, address => address + new URL(req.url).search)

/** Films that are cut from others: only their playlists and subtitles are written anew. */
export const cuts = new Hono()
  .get('/:name/master.m3u8', context => context.body(withQuery(masterPlaylist(footageOf(context)), context)))
  .get('/:name/:quality{\\d+p}/video.m3u8', context =>
    context.body(withQuery(playlist(footageOf(context), context.req.param('quality')), context)),
  )
  .get('/:name/:file{(de|en|fa)\\.(srt|vtt)}', context => {
    const { cues } = footageOf(context)
    const [language, format] = context.req.param('file').split('.')
    const lines = language === 'de' ? inGerman(cues) : cues
    return context.body((format === 'srt' ? srt : vtt)(lines, language === 'fa' ? 'fa' : 'en'))
  })
