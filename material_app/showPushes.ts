import { deviceLanguage } from 'shared/platform/deviceLanguage.ts'
import { inWorkerStore, tapCall } from 'shared/platform/workerStores.ts'
import { withoutMarkup } from 'shared/utils/withoutMarkup.ts'
import { withScheme } from './utils/withScheme.ts'

/** The part of the service worker that shows pushes, and leads from a tap on one of them into the app. */

interface WorkEvent extends Event {
  waitUntil(work: Promise<unknown>): void
}
interface PushEvent extends WorkEvent {
  readonly data: { json(): unknown } | null
}
interface TapEvent extends WorkEvent {
  readonly notification: Notification
}
interface OpenTab {
  readonly visibilityState: DocumentVisibilityState
  focus(): Promise<unknown>
  postMessage(message: string): void
}
interface WorkerScope {
  readonly registration: ServiceWorkerRegistration
  readonly clients: {
    matchAll(options: { type: 'window'; includeUncontrolled: boolean }): Promise<readonly OpenTab[]>
    openWindow(address: string): Promise<unknown>
  }
  addEventListener(type: 'push', listener: (event: PushEvent) => void): void
  addEventListener(type: 'notificationclick', listener: (event: TapEvent) => void): void
}
const worker = self as unknown as WorkerScope

type PushData = Readonly<Record<string, string | undefined>>

interface PushMessage {
  readonly data?: PushData
  /** On phones the system draws it. */
  readonly notification?: PushData
}

/** What the notice shows, and what the app gets of it. */
const contentOf = ({ data = {}, notification = {} }: PushMessage): PushData => ({
  ...data,
  title: data.title || notification.title,
  body: data.body || notification.body,
  image: data.image || notification.image,
})

const longest = 120

function shortened(text: string): string {
  const letters = [...text]
  return letters.length > longest ? `${letters.slice(0, longest).join('')}...` : text
}

async function show(data: PushData): Promise<void> {
  // A push has to be shown, also when storage fails.
  const stored = inWorkerStore('preferences', preferences => preferences.get('locale')).catch(() => undefined)
  const locale: string = (await stored) ?? deviceLanguage()
  const inLanguage = (name: string) => withoutMarkup((!locale.includes('en') && data[`fa_${name}`]) || data[name] || '')
  const { image } = data
  const isLarge = Boolean(image) && data.image_size === 'large'
  const options = {
    body: shortened(inLanguage('body')),
    icon: image || '/icon-192.png',
    badge: '/badge.png',
    data,
    // Of the large pictures only the newest stays, and it is heard like any other push.
    ...(isLarge && { image, tag: 'large picture', renotify: true }),
  }
  // Without any words it would look broken.
  await worker.registration.showNotification(inLanguage('title') || 'Tavik', options)
}

const leadsElsewhere = (link: string) =>
  /^https?:/i.test(link) && URL.canParse(link) && new URL(link).origin !== location.origin

/** Only here may a web page be opened after such a tap. All else is up to the app, which may still have to start. */
async function follow({ url: link = '', ...data }: PushData): Promise<void> {
  const url = withScheme(link)
  const isElsewhere = leadsElsewhere(url)
  const kept = JSON.stringify(isElsewhere ? data : { ...data, url })
  await inWorkerStore('tappedNotices', tapped => tapped.put(kept, String(Date.now()))).catch(() => undefined)
  const tabs = await worker.clients.matchAll({ type: 'window', includeUncontrolled: true })
  const tab = tabs.find(({ visibilityState }) => visibilityState === 'visible') ?? tabs[0]
  tab?.postMessage(tapCall)
  if (isElsewhere) await worker.clients.openWindow(url)
  else await (tab ? tab.focus() : worker.clients.openWindow('/home'))
}

worker.addEventListener('push', event => {
  const message = (event.data?.json() ?? {}) as PushMessage
  if (Object.keys({ ...message.data, ...message.notification }).length) event.waitUntil(show(contentOf(message)))
})
worker.addEventListener('notificationclick', event => {
  event.notification.close()
  event.waitUntil(follow(event.notification.data ?? {}))
})
