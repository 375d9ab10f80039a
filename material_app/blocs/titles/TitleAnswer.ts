import { Answer } from 'shared/blocs/bloc/Answer.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Media } from 'shared/models/Media.ts'
import type { ResponseEntity } from 'shared/models/ResponseEntity.ts'
import { type SimpleSliderItem, sliderItemKey } from 'shared/models/SimpleSliderItem.ts'
import type { Operation } from 'shared/resources/ApiClientProvider.ts'
import { locator } from '../../utils/locator.ts'

/** The film, series or channel that a page is about. */
export class TitleAnswer<T extends Media> extends Answer<T> {
  private readonly search: Parameters<typeof sliderItemKey>[0] | undefined

  /** `search` is what the recent searches call it. */
  constructor(ask: () => Operation<ResponseEntity<T>>, search?: Pick<SimpleSliderItem, 'id' | 'type' | 'shareLink'>) {
    super(ask, (title, askedAt) => {
      locator().marks.learnFrom([title], askedAt)
      return title
    })
    this.search = search
  }

  override async load(): Promise<void> {
    await super.load()
    const isGone = this.trouble?.kind === 'failed' && this.trouble.failure.status === 404
    if (isGone && this.search) await Bloc.mainDataManager.deleteRecentSearch(sliderItemKey(this.search))
  }
}
