/*
 * Turns a box, film, episode or channel into a link with a short text to send along. The item in
 * the body is tried in that order, and the first kind that yields a path decides, so a box wins
 * over other ids sent with it.
 */
import { Hono } from 'hono'
import { channelRoutePath, movieRoutePath, seriesEpisodeRoutePath } from 'shared/models/routePaths.ts'
import { ShareItem } from 'shared/models/Share.ts'
import { reply } from '../answers/reply.ts'
import { Refusal } from '../Refusal.ts'
import { appAddress, bodyOf, languageOf, type SandboxEnv } from '../requests.ts'
import { inLanguage } from '../world/texts.ts'

const texts = {
  nothing: { en: 'There is nothing to share', fa: 'چیزی برای هم‌رسانی نیست' },
  look: { en: 'Have a look at this in Tavik:', fa: 'این را در تاویک ببینید:' },
}

export const shareArea = () =>
  new Hono<SandboxEnv>().post('/generate-share-link', async context => {
    const { learning, shareCode } = context.var.account
    const item = (await bodyOf(context)).as(ShareItem)
    // The link carries the id of what `offer` returns, not the id that was sent.
    const box = item.leitner_id === undefined ? undefined : learning.offer(learning.box(item.leitner_id))
    // Without a box the first part is undefined and `??` moves on. Box 12 with the code abc gives
    // leitners/12/shared-by/abc.
    const path =
      (box && `leitners/${box.id}/shared-by/${shareCode}`) ??
      movieRoutePath(item.movie_id) ??
      seriesEpisodeRoutePath(item.series_id, item.season_id, item.episode_id) ??
      channelRoutePath(item.channel_id, item.playlist_id, item.video_id)
    if (!path) throw new Refusal(422, texts.nothing)
    const language = languageOf(context)
    const title = item.title ?? (box ? inLanguage(box.name, language) : '')
    const link = `${appAddress(context)}/${path}`
    // With an empty title the text would begin with a line break, which `trim` removes.
    return reply(context, { link, text: `${title}\n${texts.look[language]}\n${link}`.trim() })
  })
