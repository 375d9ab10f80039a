import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { type Failed, isGone, type Outcome, type Trouble } from 'shared/blocs/bloc/Outcome.ts'
import type { Example, Translate, TypeWord, WordSuggestion } from 'shared/models/Translate.ts'
import { asRead, trimmed, wordToLookUp } from 'shared/utils/texts.ts'
import { PostHogAnalyticsEventRepository as events } from '../../repositories/PostHogAnalyticsEventRepository.ts'
import { locator } from '../../start/locator.ts'
import type { AddedToBox } from './Words.ts'

/** What the dictionary knows of the new word. */
interface KnownOfWord {
  readonly word: string
  readonly definitions: readonly string[]
  readonly synonyms: readonly string[]
  readonly antonyms: readonly string[]
  readonly types: readonly TypeWord[]
  readonly examples: readonly Example[]
}

interface Place {
  readonly leitnerId: number
  /** 0: in none. */
  readonly categoryId: number
}

/** A word that the user is about to put into a box. */
export class NewWordBloc extends Bloc {
  word = ''
  translation = ''
  photo: Blob | undefined
  /** Of the word as it was asked for last: it stays until the next answer has come. */
  known: KnownOfWord | undefined
  trouble: Trouble | undefined
  isAdding = false
  /** A photo was picked, and the user has yet to choose its part. */
  isTakingPhoto = false
  private chosen: WordSuggestion | undefined
  /** What the dictionary was asked for last. */
  private asked: string | undefined
  private readonly place: Place

  constructor(place: Place) {
    super()
    this.place = place
  }

  /** All but the photo, which would be too large. */
  get heldState() {
    const { word, translation, chosen } = this
    return { word, translation, chosen }
  }

  set heldState(held) {
    Object.assign(this, held)
    void this.loadWordDetails()
  }

  /** The backend has suggested it. */
  begin(suggestion: WordSuggestion): void {
    this.chosen = suggestion
    this.known = undefined
    this.asked = undefined
    const { word, translation } = suggestion
    this.change({ word, translation, photo: undefined })
    void this.loadWordDetails()
  }

  change(changed: Partial<Pick<NewWordBloc, 'word' | 'translation' | 'photo'>>): void {
    Object.assign(this, changed)
    this.notifyChanged()
  }

  async takePhoto(choice: Promise<Blob | undefined>): Promise<void> {
    const photo = await this.during('isTakingPhoto', choice)
    if (photo) this.change({ photo })
  }

  async loadWordDetails(): Promise<void> {
    const { word } = this.typed
    // The field also calls this when it is left, with nothing new typed.
    if (word === this.asked && !this.trouble) return
    this.trouble = undefined
    if (!word) return
    this.asked = word
    const ask = (language: string) =>
      this.read(language, Bloc.mainDataManager.translateWord(language, word, ''), { quiet: true })
    const [persian, english] = await this.during('loading', Promise.all([ask('farsi'), ask('english')]))
    if (persian.kind === 'cancelled' || english.kind === 'cancelled') return
    this.trouble = [persian, english].find(hasFailed)
    this.known = knownOf(
      word,
      'data' in persian ? persian.data : undefined,
      'data' in english ? english.data : undefined,
    )
    this.notifyChanged()
  }

  /** Resolves with nothing when the word could not be added. */
  async addWord(): Promise<AddedToBox | undefined> {
    const { word, translation } = this.typed
    if (!this.isComplete || this.isAdding) return undefined
    const { leitnerId } = this.place
    const type = this.typeText
    const outcome = await this.during('isAdding', locator().words.add(leitnerId, this.form(type)))
    if (outcome && 'added' in outcome) {
      events.logEvent('AddWordFromLeitner', { word, translation, type, leitner_id: String(leitnerId) })
    }
    return outcome
  }

  get isComplete(): boolean {
    return Object.values(this.typed).every(Boolean)
  }

  /** What counts of it. The fields have to keep what keyboards add, such as a blank behind the word. */
  private get typed() {
    return { word: wordToLookUp(this.word), translation: trimmed(this.translation) }
  }

  /** Nothing while the details of another word still show. */
  private get knownOfThis(): KnownOfWord | undefined {
    return this.known?.word === this.typed.word ? this.known : undefined
  }

  /** Empty where the part of speech is not known: names and phrases have none. */
  private get typeText(): string {
    const chosen = this.chosen && this.typed.word === asRead(this.chosen.word) ? this.chosen.type : ''
    return (chosen || this.knownOfThis?.types[0]?.type || '').toLowerCase()
  }

  private form(type: string): FormData {
    const form = new FormData()
    const synonyms = this.knownOfThis?.synonyms ?? []
    for (const [name, text] of Object.entries(this.typed)) form.set(name, text)
    if (type) form.set('type', type)
    if (synonyms.length) form.set('synonyms', synonyms.join(','))
    const { categoryId } = this.place
    if (categoryId && locator().categories.has(categoryId)) form.set('category_id', String(categoryId))
    if (this.photo) {
      form.set('images[0][file]', this.photo, `${Date.now()}.jpg`)
      form.set('images[0][ratio]', '16:9')
    }
    return form
  }
}

/** A word that the dictionary lacks is no failure. */
const hasFailed = (outcome: Outcome<Translate>): outcome is Failed => outcome.kind === 'failed' && !isGone(outcome)

function knownOf(asked: string, persian: Translate | undefined, english: Translate | undefined): KnownOfWord {
  const { synonyms = [], antonyms = [], examples = [], types = [], type, word = '', pronunciation = '' } = persian ?? {}
  return {
    word: asked,
    definitions: english?.translations ?? [],
    synonyms,
    antonyms,
    examples,
    types: types.length || !type ? types : [{ type, word, pronunciation }],
  }
}
