import { SubtitleColoring } from 'playdeck/domain/captions/SubtitleColoring.ts'
import { Bloc, type Telling } from 'shared/blocs/bloc/Bloc.ts'
import { isGone } from 'shared/blocs/bloc/Outcome.ts'
import { isJson, type Json } from 'shared/models/fields.ts'
import { Leitner } from 'shared/models/Leitner.ts'
import {
  defaultWordColor,
  ownWordColor,
  type SelectedLeitnerColors,
  withWordColored,
} from 'shared/models/LeitnerColor.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { DownloaderCache } from 'shared/resources/cacheProvider/DownloaderCache.ts'
import { locator } from '../../start/locator.ts'
import type { LinkedLeitner } from '../learning/Boxes.ts'
import type { TellOfWord } from '../learning/TranslateBloc.ts'
import type { AddedToBox } from '../learning/Words.ts'
import type { MediaBloc } from './MediaBloc.ts'
import { addedTitle, playedTitle, playedWhole } from './playedTitle.ts'

interface Added {
  /** Of the word, as lines may hold them. */
  readonly forms: readonly string[]
  /** Where it went. Of the box of a title the backend need not say anything. */
  readonly box: Leitner | undefined
  /** It went into the box of this title, whichever that is. */
  readonly title?: Media
  /** Until then it is on its way. */
  readonly arrival?: Promise<unknown>
}

/** The user's words in the title that plays: what stands out in its lines, and the boxes that they lie in. */
export class PlayedWords extends Bloc {
  /** The colours of the words, and the phrases of the title. */
  readonly coloring = this.part(new SubtitleColoring())
  /** The box that the words of this title go to. Unknown until the backend has answered. */
  linkedLeitner: LinkedLeitner | undefined
  isBoxLoading = false
  /** The colours of the user's boxes that occur in this title. */
  selectedLeitnerColors: SelectedLeitnerColors = { colors: [] }
  private readonly media: Pick<MediaBloc, 'currentMedia'>
  /** `learningChanges.taken` when the page was left. If it has risen since, the words are read again. */
  private learnedBefore = locator().learningChanges.taken

  constructor(media: Pick<MediaBloc, 'currentMedia'>) {
    super()
    this.media = media
  }

  /** A title was chosen. Its box shows as it was last known: an empty one may have got words since. */
  begin(): void {
    const { currentMedia } = this.media
    const known = currentMedia && knownLinkedLeitner(currentMedia)
    this.linkedLeitner = known?.count === 0 ? undefined : known
    this.selectedLeitnerColors = { colors: [] }
    this.notifyChanged()
    this.loadBoxes()
  }

  /** The title is about to play. */
  colorLines(): void {
    this.coloring.setPhrases([])
    void this.loadPhrases()
    void this.loadColors()
  }

  /** Other words are in the boxes now, or other boxes mark theirs. */
  reload(): void {
    if (!this.media.currentMedia) return
    this.loadBoxes()
    void this.loadColors()
  }

  /** The page is hidden: the user may learn elsewhere. */
  suspend(): void {
    this.learnedBefore = locator().learningChanges.taken
  }

  resume(): void {
    if (this.learnedBefore !== locator().learningChanges.taken) this.reload()
  }

  async loadPhrases(): Promise<void> {
    const title = this.media.currentMedia && playedTitle(this.media.currentMedia)
    if (!title) return
    const question = Bloc.mainDataManager.getSubtitlePhrases(title.type, title.id)
    const outcome = await this.read('phrases', question, { quiet: true })
    const phrases = outcome.kind === 'done' ? (outcome.data?.items ?? []) : []
    if (phrases.length) this.coloring.setPhrases(phrases.map(({ phrase = '' }) => phrase))
  }

  /** The viewer wants to see the box of this title: while it is unknown, the backend is asked again. */
  async findLinkedLeitner(): Promise<LinkedLeitner | undefined> {
    return this.linkedLeitner ?? this.loadLinkedLeitner({ waits: true })
  }

  /** Puts the looked-up word into the box of this title. */
  async addToLinkedLeitner(tell?: TellOfWord): Promise<AddedToBox | undefined> {
    const { currentMedia } = this.media
    if (!currentMedia) return undefined
    return locator().lookedUp.addWord(addedTitle(currentMedia), () => this.readBoxId(currentMedia), tell)
  }

  /** A word was added to a box: the lines show it at once, the boxes count it once it has arrived. */
  async showAdded({ forms, title, arrival, ...added }: Added): Promise<void> {
    const played = title ?? this.media.currentMedia
    const box = added.box ?? Leitner.create({ id: this.linkedLeitner?.id })
    const isLinked = title !== undefined || (box.id !== undefined && box.id === this.linkedLeitner?.id)
    const now = locator().boxes.of(box) ?? box
    const isWhiteAnyway = isLinked || now.is_default
    const color = ownWordColor(now, this.selectedLeitnerColors) ?? (isWhiteAnyway ? defaultWordColor : undefined)
    if (color !== undefined) for (const form of forms) this.coloring.updateTokenColor(form, color)
    // The first word of a title makes its box.
    const id = box.id ?? (title && this.readBoxId(title))
    await arrival
    const boxId = await id
    if (!played || played !== this.media.currentMedia) return
    if (isLinked) {
      const { count } = this.linkedLeitner ?? { count: 0 }
      const told = box.knowledge_box?.vocab_count
      this.linkedLeitner = { id: boxId, count: count === undefined ? told : Math.max(count + 1, told ?? 0) }
      keepLinkedLeitner(played, this.linkedLeitner)
    }
    if (color !== undefined) {
      this.selectedLeitnerColors = withWordColored(this.selectedLeitnerColors, color, boxId)
    }
    this.notifyChanged()
  }

  /** The boxes that this title has to do with. */
  private loadBoxes(): void {
    void this.loadLinkedLeitner()
    void this.loadSelectedLeitnerColors()
  }

  /** What was known stays until there is an answer. */
  private async loadLinkedLeitner(telling?: Telling): Promise<LinkedLeitner | undefined> {
    const { currentMedia } = this.media
    const box = currentMedia && (await this.readLinkedLeitner(currentMedia, telling))
    if (box && currentMedia === this.media.currentMedia) {
      this.linkedLeitner = box
      this.notifyChanged()
    }
    return box
  }

  /** There may be no box yet. Nothing when the backend could not be asked. */
  private async readLinkedLeitner(title: Media, { waits = false }: Telling = {}): Promise<LinkedLeitner | undefined> {
    const whole = playedWhole(title)
    if (!whole) return undefined
    const question = Bloc.mainDataManager.getLinkedLeitner(whole.type, whole.id)
    const outcome = await this.during('isBoxLoading', this.read('linked box', question, { quiet: true, waits }))
    const isUnknown = outcome.kind === 'failed' && !isGone(outcome)
    if (isUnknown && waits) Bloc.tellUser(outcome)
    if (isUnknown || outcome.kind === 'cancelled') return undefined
    const found = outcome.kind === 'done' ? outcome.data : undefined
    const known = knownLinkedLeitner(title)
    const lastCount = known?.id === found?.id ? known?.count : undefined
    // Not every answer says how many words there are.
    const box = { id: found?.id, count: found ? (found.knowledge_box?.vocab_count ?? lastCount) : 0 }
    keepLinkedLeitner(title, box)
    return box
  }

  private readBoxId = async (title: Media): Promise<number | undefined> => (await this.readLinkedLeitner(title))?.id

  private async loadSelectedLeitnerColors(): Promise<void> {
    const { currentMedia } = this.media
    if (!currentMedia) return
    const { type = 'movie', mediaId } = mediaInfo(currentMedia)
    const question = Bloc.mainDataManager.getKnowledgePerLeitner(type, mediaId)
    const outcome = await this.read('knowledge', question, { quiet: true })
    if (outcome.kind !== 'done' || !outcome.data) return
    this.selectedLeitnerColors = outcome.data
    this.notifyChanged()
  }

  private async loadColors(): Promise<void> {
    const show = (words: Json) => !this.disposed && this.coloring.setTokenColors(new Map(Object.entries(words)))
    // On a bad line the answer takes its time.
    if (!this.coloring.revision) show(await keptColors())
    const { learningChanges } = locator()
    let asked: number
    let words: Json
    // One that was added meanwhile would lose its colour again.
    do {
      asked = learningChanges.taken
      words = await this.readColors()
    } while (asked !== learningChanges.taken && !this.disposed)
    show(words)
  }

  /** Without a connection those of the last time. */
  private async readColors(): Promise<Json> {
    const outcome = await this.read('words', Bloc.mainDataManager.getSubtitleUserWords(), { quiet: true })
    if (outcome.kind !== 'done') return keptColors()
    const words = outcome.data?.items ?? {}
    await DownloaderCache.writeWordColors(JSON.stringify(words))
    return words
  }
}

/** Also for a player that opens later, without a connection. */
function keepLinkedLeitner(title: Media, box: LinkedLeitner): void {
  const whole = playedWhole(title)
  if (whole) locator().boxes.linked.set(`${whole.type}:${whole.id}`, box)
}

function knownLinkedLeitner(title: Media): LinkedLeitner | undefined {
  const whole = playedWhole(title)
  return whole && locator().boxes.linked.get(`${whole.type}:${whole.id}`)
}

/** The colours of the last time, by word. */
async function keptColors(): Promise<Json> {
  try {
    const words: unknown = JSON.parse((await DownloaderCache.readWordColors()) ?? '')
    return isJson(words) ? words : {}
  } catch {
    return {}
  }
}
