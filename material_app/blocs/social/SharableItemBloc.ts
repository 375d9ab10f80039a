/*
 * Prepares the link and the text with which an item is shared, and copies that text. Construction
 * starts the fetch at once: the app itself needs no request, an affiliate item asks for the
 * referral link, and others ask for a share link. What comes back is merged with the link and
 * title already known, and a failure ends up in trouble.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { refusal, type Trouble } from 'shared/blocs/bloc/Outcome.ts'
import { isAppShare } from 'shared/models/Share.ts'
import { copyText } from 'shared/platform/clipboard.ts'
import { currentEnvironment } from 'shared/utils/Environment.ts'
import type { SharableItem } from '../../models/SharableItem.ts'

/** What is passed on: a link and the words around it. */
export class SharableItemBloc extends Bloc {
  link: string
  /** Empty until the backend has answered. */
  shareText = ''
  trouble: Trouble | undefined
  isCopied = false
  readonly sharable: SharableItem

  constructor(sharable: SharableItem) {
    super()
    this.sharable = sharable
    // The page's own link can be shown while the backend is asked; without one it stays empty.
    this.link = sharable.link ? fullAddress(sharable.link) : ''
    void this.fetchShareText()
  }

  async fetchShareText(): Promise<void> {
    const { item, link } = this.sharable
    if (isAppShare(item)) {
      this.shareText = this.link = fullAddress(link ?? '/')
      return
    }
    const { generateShareLink, getReferralLink } = Bloc.mainDataManager
    this.trouble = undefined
    const question = item.type === 'affiliate' ? getReferralLink() : generateShareLink(item)
    const outcome = await this.during('loading', this.read('text', question, { quiet: true, waits: true }))
    // Leaves link and text as they were and notifies nobody.
    if (outcome.kind === 'cancelled') return
    const given = outcome.kind === 'done' ? outcome.data : undefined
    // An empty link in the answer counts as none, so the page's own link steps in. This also holds
    // after a failure, when the link is usable though the share text is not set.
    this.link = given?.link || (link ? fullAddress(link) : '')
    if (outcome.kind !== 'done') this.trouble = outcome
    else if (this.link) this.shareText = withLink(given?.text || item.title, this.link)
    else this.trouble = refusal()
    this.notifyChanged()
  }

  async copy(): Promise<void> {
    // Goes back to false first, so that copying again shows as a new change.
    this.setCopied(false)
    this.setCopied(await copyText(this.shareText))
  }

  private setCopied(isCopied: boolean): void {
    this.isCopied = isCopied
    this.notifyChanged()
  }
}

/** The words may come with the link, or without it. */
const withLink = (text: string | undefined, link: string): string =>
  text?.includes(link) ? text : [text, link].filter(Boolean).join('\n')

/**
 * A path such as /movies/12 gets the current protocol and the web app's host. An address that is
 * already absolute keeps its own.
 */
const fullAddress = (path: string): string =>
  new URL(path, `${location.protocol}//${currentEnvironment().webAppHost}`).href
