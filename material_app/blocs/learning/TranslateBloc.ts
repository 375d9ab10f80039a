import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Trouble } from 'shared/blocs/bloc/Outcome.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import { Translate } from 'shared/models/Translate.ts'
import type { Word } from 'shared/models/Word.ts'
import { PlayerCache } from 'shared/resources/cacheProvider/PlayerCache.ts'
import { PostHogAnalyticsEventRepository as events } from '../../repositories/PostHogAnalyticsEventRepository.ts'
import { locator } from '../../start/locator.ts'
import type { AddedToBox } from './Words.ts'

export type TranslationLanguage = 'farsi' | 'english'

interface Question {
  readonly word: string
  /** The line that the word stands in. */
  readonly contextText: string
  readonly playerSessionId?: string
  /** For the statistics: from a sheet from which the word can be added. */
  readonly isFromDialog: boolean
  /** In place of the language that the user chose last. */
  readonly inLanguage?: TranslationLanguage
}

interface Title {
  readonly type: string
  readonly id: number
}

/** Tells why a word went into no box. True: the user wants to try again. */
export type TellOfWord = (trouble: Trouble) => Promise<boolean>

const tellAtOnce: TellOfWord = async trouble => {
  Bloc.tellUser(trouble)
  return false
}

type Send = (word: string, translation: string, note: (trouble: Trouble) => void) => Promise<AddedToBox | undefined>

/** A word that was looked up, with the answers under the languages they were asked for. */
interface LookUp extends Question {
  language: TranslationLanguage
  readonly answers: { [language in TranslationLanguage]?: Translate }
  trouble?: Trouble
  sessionId?: string
}

/** The tapped word, what the dictionary says of it, and the words that were opened from there. */
export class TranslateBloc extends Bloc {
  /** Words looked up since the last tap, oldest first. */
  private history: LookUp[] = []
  private historyIndex = -1
  private pendingSessionId: string | undefined
  /** On their way to a box. */
  private readonly leavingWords = new Set<string>()

  get word(): string {
    return this.current?.word ?? ''
  }

  get language(): TranslationLanguage {
    return this.current?.language ?? 'farsi'
  }

  /** What is known in the chosen language. While there is neither an answer nor a trouble, it is on its way. */
  get activeTranslation(): Translate | undefined {
    return this.current?.answers[this.language]
  }

  /** The word as it was tapped, and as it stands elsewhere: "went", "go", "goes". */
  get forms(): readonly string[] {
    const { word = this.word, types = [] } = this.activeTranslation ?? {}
    return [this.word, word, ...types.map(({ word }) => word)]
  }

  /** The others can be added meanwhile. */
  get isAddingWord(): boolean {
    return this.leavingWords.has(this.word)
  }

  get trouble(): Trouble | undefined {
    return this.activeTranslation ? undefined : this.current?.trouble
  }

  get previousWord(): string | undefined {
    return this.history[this.historyIndex - 1]?.word
  }

  get nextWord(): string | undefined {
    return this.history[this.historyIndex + 1]?.word
  }

  /** A word was tapped: what was looked up before is over. */
  async translate(question: Question): Promise<void> {
    const { inLanguage } = question
    const lookUp: LookUp = { ...question, language: inLanguage ?? this.language, answers: {} }
    this.history = []
    this.open(lookUp)
    const stored = inLanguage ?? (await PlayerCache.readTranslationLanguage({ defaultLanguage: 'farsi' }))
    if (this.current !== lookUp) return
    lookUp.language = stored === 'english' ? 'english' : 'farsi'
    await this.ask()
  }

  /** Another word inside the open sheet, from which there is a way back. */
  async openRelatedWord(word: string): Promise<void> {
    if (!this.current || word === this.word) return
    const { contextText, playerSessionId, isFromDialog, inLanguage, language } = this.current
    this.open({ word, contextText, playerSessionId, isFromDialog, inLanguage, language, answers: {} })
    await this.ask()
  }

  async showPreviousWord(): Promise<void> {
    if (this.previousWord !== undefined) await this.show(this.historyIndex - 1)
  }

  async showNextWord(): Promise<void> {
    if (this.nextWord !== undefined) await this.show(this.historyIndex + 1)
  }

  async switchTranslationLanguage(language: TranslationLanguage): Promise<void> {
    if (!this.current) return
    this.current.language = language
    this.notifyChanged()
    void PlayerCache.writeTranslationLanguage(language)
    await this.ask()
  }

  /** Asks for what is shown, unless it is known. */
  async ask(): Promise<void> {
    const lookUp = this.current
    if (!lookUp) return
    const { word, contextText, language, answers } = lookUp
    lookUp.trouble = undefined
    this.notifyChanged()
    if (answers[language]) return
    this.cancel()
    const id = events.recordWordMeaningRequested({ ...lookUp, source: contextText })
    this.pendingSessionId = lookUp.sessionId = id
    const question = Bloc.mainDataManager.translateWord(language, word, contextText)
    const outcome = await this.read('meaning', question, { quiet: true, waits: true })
    if (outcome.kind === 'cancelled') return
    this.pendingSessionId = undefined
    if (outcome.kind === 'done' || (outcome.kind === 'refused' && outcome.data)) {
      answers[language] = outcome.data ?? nothingKnown(word)
      // The next word opens in the language that was read last. The user may have gone back to the other one meanwhile.
      const isReading = this.current === lookUp && lookUp.language === language
      if (isReading && !lookUp.inLanguage) void PlayerCache.writeTranslationLanguage(language)
      events.recordWordMeaningDisplayed(id, outcome.data?.from_ai ?? false)
    } else {
      lookUp.trouble = outcome
      events.recordWordMeaningFailed(id, String(outcome.kind === 'failed' ? outcome.failure : outcome.message))
    }
    this.notifyChanged()
  }

  /** Nobody waits for the answer any more. */
  cancel(): void {
    this.stopReading('meaning')
    if (this.pendingSessionId) events.recordWordMeaningCanceled(this.pendingSessionId)
    this.pendingSessionId = undefined
  }

  recordReadMore(): void {
    if (this.current?.sessionId)
      events.logEvent('WordMeaningReadMore', { word_meaning_session_id: this.current.sessionId })
  }

  /** Puts the word into the box of a title. The box that holds it already may be another one. */
  addWord(
    title: Title,
    boxOfTitle: () => Promise<number | undefined>,
    tell?: TellOfWord,
  ): Promise<AddedToBox | undefined> {
    return this.add((word, translation, note) => {
      events.logEvent('AddWordFromPlayer', { word, translation, media_id: String(title.id), type: title.type })
      const call = Bloc.mainDataManager.addWordToLinkedLeitner(word, translation, title.id, title.type)
      return locator().words.addBy(word, call, boxOfTitle, note)
    }, tell)
  }

  /** Puts the word into a box that the user has chosen. */
  async addWordTo(box: Leitner, tell?: TellOfWord): Promise<AddedToBox | undefined> {
    const outcome = await this.add(
      (word, translation, note) => locator().words.addTo(box, { word, translation }, note),
      tell,
    )
    if (outcome && 'added' in outcome && outcome.added) {
      events.logEvent('WordSavedToCustomLeitner', savedParameters(outcome.added))
    }
    return outcome
  }

  private async add(send: Send, tell = tellAtOnce): Promise<AddedToBox | undefined> {
    const { word, activeTranslation, isAddingWord } = this
    const translation = activeTranslation?.translations[0]
    if (!translation || isAddingWord) return undefined
    let trouble: Trouble | undefined
    do {
      trouble = undefined
      this.leavingWords.add(word)
      this.notifyChanged()
      const outcome = await send(word, translation, noted => {
        trouble = noted
      })
      this.leavingWords.delete(word)
      this.notifyChanged()
      if (!trouble) return outcome
    } while (await tell(trouble))
    return undefined
  }

  /** At sign-out. */
  clear(): void {
    this.cancel()
    this.history = []
    this.historyIndex = -1
    this.notifyChanged()
  }

  private get current(): LookUp | undefined {
    return this.history[this.historyIndex]
  }

  /** Words that were ahead are forgotten. */
  private open(lookUp: LookUp): void {
    this.history = [...this.history.slice(0, this.historyIndex + 1), lookUp]
    this.historyIndex = this.history.length - 1
    this.notifyChanged()
  }

  private async show(index: number): Promise<void> {
    this.historyIndex = index
    await this.ask()
  }
}

const savedParameters = ({ id, leitner_id, word = '', translation = '', synonyms = '' }: Word) => ({
  id: String(id ?? ''),
  leitner_id: String(leitner_id ?? ''),
  word,
  translation,
  synonyms,
})

/** The dictionary doesn't have the word. */
export const nothingKnown = (word: string): Translate =>
  Translate.create({
    word,
    translations: [],
    pronunciation: '',
    type: '',
    synonyms: [],
    antonyms: [],
    types: [],
    examples: [],
  })
