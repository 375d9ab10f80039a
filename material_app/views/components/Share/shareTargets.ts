import { escaped } from 'shared/utils/texts.ts'
import type { SocialIconName } from './SocialIcon.tsx'

interface Shared {
  readonly text: string
  readonly link: string
}

interface Target {
  readonly name: SocialIconName
  readonly href: (shared: Shared) => string
}

const query = (values: Readonly<Record<string, string>>) =>
  Object.entries(values)
    .map(([name, value]) => `${name}=${escaped(value)}`)
    .join('&')

const hashtags = ['آموزش_زبان', 'زبان_انگلیسی', 'تاویک_دات_کام'].join()

/** Where a link can be sent. Nobody can know which of the apps are there: their sites help on without them. */
export const shareTargets: readonly Target[] = [
  {
    name: 'telegram',
    // It puts the link before the text by itself.
    href: ({ text, link }) => `https://t.me/share/url?${query({ url: link, text: text.replace(link, '').trim() })}`,
  },
  { name: 'whatsapp', href: ({ text }) => `https://wa.me/?${query({ text })}` },
  { name: 'twitter', href: ({ text }) => `https://twitter.com/intent/tweet?${query({ text: `${text}\n`, hashtags })}` },
]

/** iPhones take the text only after "&", others after "?". */
export const smsLink = (text: string): string => `sms:?&${query({ body: text })}`
