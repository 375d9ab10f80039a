import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { PlayerCache } from 'shared/resources/cacheProvider/PlayerCache.ts'
import type { TranslationLanguage } from './TranslateBloc.ts'

/** In which language a page tells what the dictionary knows of its words: as the user chose last, in the player too. */
export class DetailsLanguageBloc extends Bloc {
  language: TranslationLanguage = 'english'

  constructor() {
    super()
    void this.readStored()
  }

  choose(language: TranslationLanguage): void {
    this.language = language
    this.notifyChanged()
    void PlayerCache.writeTranslationLanguage(language)
  }

  private async readStored(): Promise<void> {
    if ((await PlayerCache.readTranslationLanguage()) !== 'farsi') return
    this.language = 'farsi'
    this.notifyChanged()
  }
}
