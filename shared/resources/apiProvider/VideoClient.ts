import { pageOf } from '../../models/PageAbleContent.ts'
import { Series } from '../../models/Series.ts'
import { area } from '../area.ts'

export const VideoClient = area('v1/video-box/', ({ get }) => ({
  getSeriesList: (search_key: string, genre_id: string, per_page: number, page: number) =>
    get('series', pageOf(Series), { query: { search_key, genre_id, per_page, page } }),
}))
