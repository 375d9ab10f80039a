import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { PlayerCache } from 'shared/resources/cacheProvider/PlayerCache.ts'
import type { TranslationLanguage } from './TranslateBloc.ts'

/** In which language a page tells what the dictionary knows of its words: as the user chose last, in the player too. */
export class DetailsLanguageBloc extends Bloc {
  language: TranslationLanguage = 'english'
  private choices = 0

  choose(language: TranslationLanguage): void {
    this.choices++
    this.language = language
    this.notifyChanged()
    void PlayerCache.writeTranslationLanguage(language)
  }

  /** The user may have chosen another one elsewhere since. */
  async readStored(): Promise<void> {
    const { choices } = this
    const stored = await PlayerCache.readTranslationLanguage()
    if (choices !== this.choices) return
    this.language = stored === 'farsi' ? 'farsi' : 'english'
    this.notifyChanged()
  }
}
