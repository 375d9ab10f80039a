import { type Color, color as colorField } from 'shared/models/color.ts'
import type { LeitnerType } from 'shared/models/Leitner.ts'
import { defaultWordColor } from 'shared/models/LeitnerColor.ts'
import type { Photo } from 'shared/models/Photo.ts'
import type { Account } from '../accounts.ts'
import { byId, notFound, Refusal } from '../Refusal.ts'
import { headwordOf } from '../world/dictionary.ts'
import type { Texts } from '../world/texts.ts'
import type { Box, BoxWord, Category } from './Box.ts'
import { CheckIns } from './CheckIns.ts'
import { Knowledge } from './Knowledge.ts'

const playerBoxes = 3

const texts = {
  defaultBox: { en: 'My words', fa: 'واژه‌های من' },
  isGone: { en: 'Its owner has deleted this box', fa: 'صاحب این جعبه آن را حذف کرده است' },
  staysHere: { en: 'Your first box can’t be deleted', fa: 'جعبهٔ اصلی را نمی‌شود حذف کرد' },
  playerIsFull: {
    en: 'Three boxes are in the player already. Take one out first.',
    fa: 'سه جعبه در پخش‌کننده هست. اول یکی را بردارید.',
  },
  colorIsTaken: { en: 'Another box has this colour', fa: 'جعبهٔ دیگری این رنگ را دارد' },
}

export type NewWord = Pick<BoxWord, 'word' | 'translation'> & Partial<BoxWord>

/** The boxes that one user sees, and what the user does with them. */
export class Learning {
  readonly knowledge: Knowledge
  readonly checkIns: CheckIns
  /** Takes the words that are tapped outside of films, series and channels. */
  readonly defaultBox: Box
  private readonly account: Account
  private readonly bank: readonly Box[]
  private own: readonly Box[] = []
  private shared: readonly Box[] = []
  private readonly offered = new Set<Box>()
  private readonly playerColors = new Map<number, Color>()
  private readonly lastUsed = new Map<number, string>()

  constructor(account: Account, bank: readonly Box[]) {
    this.account = account
    this.knowledge = new Knowledge(account.calendar)
    this.checkIns = new CheckIns(account.calendar)
    this.bank = bank
    this.defaultBox = this.create(texts.defaultBox, [], { isDefault: true })
  }

  typeOf(box: Box): LeitnerType {
    if (box.ownerId === undefined) return 'admin'
    return box.ownerId === this.account.id ? 'user' : 'shared'
  }

  boxesOf(type: LeitnerType): readonly Box[] {
    return { admin: this.bank, user: this.own, shared: this.shared }[type]
  }

  /** The boxes that the user learns with: their own, the shared ones, and ready-made ones that were begun. */
  get active(): readonly Box[] {
    const begun = this.bank.filter(box => this.lastUsed.has(box.id) || this.playerColors.has(box.id))
    return [...this.own, ...this.shared, ...begun].filter(({ isGone }) => !isGone)
  }

  /** The day of the oldest review that waits. */
  get dueSince(): string | undefined {
    const due = this.active.flatMap(({ words }) => words.filter(this.knowledge.isDue))
    return due.map(word => this.knowledge.of(word).dueOn).sort()[0]
  }

  byLastUse(boxes: readonly Box[]): readonly Box[] {
    const time = (box: Box) => this.lastUseOf(box) ?? ''
    return [...boxes].sort((a, b) => time(b).localeCompare(time(a)))
  }

  get recent(): readonly Box[] {
    return this.byLastUse(this.active.filter(this.lastUseOf)).slice(0, 10)
  }

  lastUseOf = ({ id }: Box): string | undefined => this.lastUsed.get(id)

  use({ id }: Box, time = Date.now()): void {
    this.lastUsed.set(id, new Date(time).toISOString())
  }

  private get visible(): readonly Box[] {
    return [...this.own, ...this.shared, ...this.bank]
  }

  box = (id: number): Box => {
    const box = byId(this.visible, id)
    if (box.isGone) throw new Refusal(404, texts.isGone)
    return box
  }

  /** Only these can be changed. */
  ownBox = (id: number): Box => byId(this.own, id)

  create(name: Texts | string, photos: readonly Photo[], more: Partial<Box> = {}): Box {
    const box: Box = {
      id: this.account.newId(),
      ownerId: this.account.id,
      isDefault: false,
      createdAt: new Date().toISOString(),
      name,
      photos,
      categories: [],
      words: [],
      ratings: new Map(),
      ...more,
    }
    this.own = [...this.own, box]
    return box
  }

  /** A shared box only leaves this user. */
  delete(id: number): void {
    const box = byId(this.visible, id)
    if (this.typeOf(box) === 'admin') throw notFound()
    if (box.isDefault) throw new Refusal(422, texts.staysHere)
    if (this.typeOf(box) === 'user') box.isGone = true
    this.own = this.own.filter(each => each !== box)
    this.shared = this.shared.filter(each => each !== box)
    this.playerColors.delete(box.id)
    this.lastUsed.delete(box.id)
    this.knowledge.forget(box.words)
  }

  /** Words and categories move into a box of the user's own. */
  copy(box: Box, name: Texts | string): Box {
    const ids = new Map(box.categories.map(({ id }) => [id, this.account.newId()]))
    return this.create(name, box.photos, {
      categories: box.categories.map(category => ({ ...category, id: ids.get(category.id) ?? 0 })),
      words: box.words.map(word => ({
        ...word,
        id: this.account.newId(),
        categoryIds: word.categoryIds.map(id => ids.get(id) ?? 0),
      })),
    })
  }

  /** Whoever has the link may look at the box from now on. */
  offer(box: Box): Box {
    this.offered.add(box)
    return box
  }

  offeredBox(id: number): Box {
    const box = this.box(id)
    if (this.typeOf(box) !== 'admin' && !this.offered.has(box)) throw notFound()
    return box
  }

  accept(box: Box): void {
    if (this.typeOf(box) === 'shared' && !this.shared.includes(box)) this.shared = [...this.shared, box]
  }

  /** The box of a film, series or channel: the words go there that the user taps while watching it. */
  boxOfTitle = (title: string): Box | undefined => this.own.find(box => box.title === title)

  category = ({ categories }: Box, id: number): Category => byId(categories, id)

  addCategory(box: Box, name: Texts | string, photos: readonly Photo[]): Category {
    const category = { id: this.account.newId(), name, photos }
    box.categories = [...box.categories, category]
    return category
  }

  deleteCategory(box: Box, { id }: Category): void {
    box.categories = box.categories.filter(category => category.id !== id)
    box.words = box.words.map(word => ({ ...word, categoryIds: word.categoryIds.filter(each => each !== id) }))
  }

  word = ({ words }: Box, id: number): BoxWord => byId(words, id)

  /** In whichever box it lies. */
  wordById(id: number): { box: Box; word: BoxWord } {
    const box = this.visible.find(({ words }) => words.some(word => word.id === id))
    if (!box) throw notFound()
    return { box, word: this.word(box, id) }
  }

  /** Any form of the word counts. */
  boxWith(word: string): Box | undefined {
    const headword = headwordOf(word)
    return this.own.find(({ words }) => words.some(each => headwordOf(each.word) === headword))
  }

  add(box: Box, word: NewWord): BoxWord {
    const added: BoxWord = {
      photos: [],
      categoryIds: [],
      createdAt: new Date().toISOString(),
      ...word,
      id: this.account.newId(),
    }
    box.words = [added, ...box.words]
    this.use(box)
    return added
  }

  change(box: Box, changed: BoxWord): BoxWord {
    box.words = box.words.map(word => (word.id === changed.id ? changed : word))
    return changed
  }

  deleteWord(box: Box, word: BoxWord): void {
    box.words = box.words.filter(each => each !== word)
    this.knowledge.forget([word])
  }

  /** The colour that the user gave a box: the player marks its words with it. */
  colorOf = ({ id }: Box): Color | undefined => this.playerColors.get(id)

  get coloredBoxes(): readonly Box[] {
    return this.active.filter(box => this.colorOf(box) !== undefined)
  }

  /** The boxes whose words are marked in subtitles: the first box and those of titles mark in white by themselves. */
  get markingBoxes(): readonly (readonly [Box, Color])[] {
    return this.active.flatMap(box => {
      const isMarkedAnyway = box.isDefault || box.title !== undefined
      const color = this.colorOf(box) ?? (isMarkedAnyway ? defaultWordColor : undefined)
      return color === undefined ? [] : [[box, color] as const]
    })
  }

  addToPlayer(box: Box, colorText: string): void {
    const chosen = colorField.codec.read(colorText) ?? defaultWordColor
    const others = this.coloredBoxes.filter(each => each !== box)
    if (others.length >= playerBoxes) throw new Refusal(400, texts.playerIsFull)
    if (others.some(other => this.colorOf(other) === chosen)) throw new Refusal(400, texts.colorIsTaken, 'color')
    this.playerColors.set(box.id, chosen)
  }

  /** Also a box that its owner has deleted. */
  removeFromPlayer(id: number): void {
    this.playerColors.delete(byId(this.visible, id).id)
  }
}
