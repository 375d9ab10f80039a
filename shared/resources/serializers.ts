import { Boot } from '../models/Boot.ts'
import { pageOf } from '../models/PageAbleContent.ts'
import { type DataType, dataOf, nothing } from '../models/ResponseEntity.ts'
import { Episode, Season, Series } from '../models/Series.ts'
import { StreamVideo } from '../models/StreamVideo.ts'
import { Vocab } from '../models/Vocab.ts'

const single = [Boot, StreamVideo, Series, Season, Episode, Vocab].map(type => dataOf<unknown>(type))
const pages = [Series, StreamVideo, Season, Episode, Vocab].map(type => pageOf<unknown>(type))

/** Every payload that an answer can carry, by its name: the decoding worker gets only the name. */
export const typeDecoders: ReadonlyMap<string, DataType<unknown>> = new Map(
  [nothing, ...single, ...pages].map(type => [type.name, type]),
)
