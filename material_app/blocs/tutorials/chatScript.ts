/*
 * Holds the texts of the film tutorial and the scripts that the chat plays as the user chooses,
 * presses and taps. A script is a list of beats whose pauses count from the beat before. Playing
 * one drops the rest of the last, so a script also hides what is no longer wanted from earlier
 * ones. The way leads from the opening through the choice, the film and the player to the word box
 * and the end; asking for another film goes back to the list.
 */
import { type Script, typingTime } from './LearnTutorialBloc.ts'

/** What the tutor writes. */
export const chatMessages = {
  introMessage: 'اینجا به ساده‌ترین شکل ممکن می‌تونی از ویدیوها و سریال‌ها، زبان یاد بگیری.',
  playPrompt: 'عالیه! یکی از این ویدیوها رو پلی کن...👇',
  levelMessage: 'این ویدیو برای سطح زبان فعلی‌ات مناسبه!',
  bestPartMessage: 'رسیدی به بهترین قسمتش!',
  playAndTapMessage: 'فیلم رو پلی کن و روی هر کلمه‌ای دوست داری کلیک بکن!',
  wordInfoMessage: 'اطلاعات کامل لغت رو بهت نشون می‌دیم.',
  wordAddedMessage: 'عالیه! حالا یک کلمه توی جعبه لغتت داری.',
  openBoxMessage: 'روی جعبه‌ات کلیک کن و کلی آزمون بده!',
  inBoxMessage: 'ایول. حالا که اومدی توی جعبه لغتت با کلیک روی لغات اطلاعاتشون رو بررسی کن.',
  testsMessage: 'تازه می‌تونی برای هر لغت کلی تست بدی.',
} as const

/** Everything that the chat can hold. */
export type ChatStep =
  | keyof typeof chatMessages
  | 'greeting'
  | 'choiceButtons'
  | 'choiceReply'
  | 'videoList'
  | 'videoChoiceReply'
  | 'thankYouGif'
  | 'goButton'
  | 'goReply'
  | 'playerButton'
  | 'playerBubble'
  | 'wordBoxAnimation'
  | 'examConceptImage'
  | 'fadingOut'
  | 'finished'

/**
 * The pause that a message needs, so it belongs to the beat after it: 40 characters give 40 * 15 +
 * 200 = 800 ms.
 */
const typed = (message: keyof typeof chatMessages) => typingTime(chatMessages[message]) + 200

/** The way of the film, up to the word that it leaves behind. */
const aboutFilms: readonly ChatStep[] = [
  'greeting',
  'introMessage',
  'choiceReply',
  'playPrompt',
  'videoChoiceReply',
  'thankYouGif',
  'levelMessage',
  'goReply',
  'bestPartMessage',
  'playAndTapMessage',
  'wordInfoMessage',
  'playerBubble',
]

export const openingScript: Script<ChatStep> = () => [
  { after: 300, show: 'greeting' },
  { after: 1420, show: 'introMessage' },
  { after: typed('introMessage'), show: 'choiceButtons' },
]

/**
 * A first pause of 0 is played within `play` itself, so unless the tutorial rests, the buttons are
 * gone before `handleChoice` returns.
 */
export const choiceScript: Script<ChatStep> = () => [
  { after: 0, hide: ['choiceButtons'], show: 'choiceReply' },
  { after: 1500, show: 'playPrompt' },
  { after: typed('playPrompt'), show: 'videoList' },
]

export const videoScript: Script<ChatStep> = () => [
  { after: 0, hide: ['videoList'], show: 'videoChoiceReply' },
  { after: 500, show: 'thankYouGif' },
  { after: 1000, show: 'levelMessage' },
  { after: typed('levelMessage'), show: 'goButton' },
]

export const goScript: Script<ChatStep> = () => [
  { after: 0, hide: ['goButton'], show: 'goReply' },
  { after: 500, show: 'bestPartMessage' },
  { after: 800 + typed('bestPartMessage'), show: 'playAndTapMessage' },
  { after: typed('playAndTapMessage'), show: 'wordInfoMessage' },
  { after: typed('wordInfoMessage'), show: 'playerButton' },
]

/**
 * Played for a film that is ready and also for one found useless: the bubble takes the place of
 * the button in both cases.
 */
export const playerScript: Script<ChatStep> = () => [{ after: 0, hide: ['playerButton'], show: 'playerBubble' }]

/** A film that doesn't come is not waited for any longer. */
export const latePlayerScript: Script<ChatStep> = () => [
  { after: 10_000, hide: ['playerButton'], show: 'playerBubble' },
]

/** The film was not the right one. */
export const otherVideoScript: Script<ChatStep> = () => [
  { after: 0, hide: aboutFilms.slice(aboutFilms.indexOf('videoChoiceReply')), show: 'videoList' },
]

/**
 * The first beat just scrolls. The film's steps stay for 500 + 1000 + 500 = 2000 ms and then go
 * together with `fadingOut`; until then `hasWord` marks the player as no longer wanted, though its
 * bubble still shows.
 */
export const wordAddedScript: Script<ChatStep> = () => [
  { after: 500, scroll: 'end' },
  { after: 1000, show: 'fadingOut' },
  { after: 500, hide: [...aboutFilms, 'fadingOut'], scroll: 'top' },
  { after: 600, show: 'wordAddedMessage' },
  { after: 2500, show: 'openBoxMessage' },
  { after: typed('openBoxMessage'), show: 'wordBoxAnimation' },
]

export const wordBoxScript: Script<ChatStep> = () => [
  { after: 1000, hide: ['wordAddedMessage', 'openBoxMessage', 'wordBoxAnimation'], scroll: 'top' },
  { after: 1600, show: 'inBoxMessage' },
  { after: typed('inBoxMessage') + 1000, show: 'testsMessage' },
  { after: typed('testsMessage'), show: 'examConceptImage' },
  // A tap on the picture leads there at once.
  { after: 11_000, show: 'finished' },
]

/**
 * Replaces what is left of `wordBoxScript`, so after a tap `finished` comes within one second and
 * not at the end of the 11,000 ms.
 */
export const endScript: Script<ChatStep> = () => [{ after: 1000, show: 'finished' }]
