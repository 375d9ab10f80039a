/*
 * Builds the greeting and the two scripts that begin the tutorial for word boxes. The opening ends
 * with the action buttons; the start script hides them and goes on with the user's message and the
 * reply.
 */
import { type Script, typingTime } from './LearnTutorialBloc.ts'

/**
 * An empty name leaves out its space too.
 */
export const greeting = (name: string): string => `سلام ${name && `${name} `}👋`

/** What the tutor writes. */
export const leitnerMessages = {
  secondMessage: 'خوش اومدی به بخش آموزش با جعبه لغات! 😊',
  thirdMessage: 'کمکت می‌کنم با یه تکنیک عالی و هوشمندانه، مهارت‌های زبانیت رو به اوج برسونی...',
  aiResponseText: 'عالی! اول می‌ریم سراغ آزمون‌ها',
} as const

export type LeitnerStep =
  keyof typeof leitnerMessages | 'firstMessage' | 'actionButtons' | 'userMessage' | 'aiTyping' | 'aiResponseImage'

/**
 * The pause after the greeting grows with the name: with 'Sara' it has 12 UTF-16 units, the emoji
 * counting as two, so 12 * 15 + 500 = 680 ms.
 */
export const openingScript: Script<LeitnerStep> = name => [
  { after: 300, show: 'firstMessage' },
  { after: typingTime(greeting(name)) + 500, show: 'secondMessage' },
  { after: typingTime(leitnerMessages.secondMessage) + 500, show: 'thirdMessage' },
  { after: typingTime(leitnerMessages.thirdMessage) + 500, show: 'actionButtons' },
]

export const startScript: Script<LeitnerStep> = () => [
  { after: 0, hide: ['actionButtons'], show: 'userMessage' },
  { after: 500, show: 'aiTyping' },
  { after: 800, hide: ['aiTyping'] },
  { after: 200, show: 'aiResponseText' },
  { after: 1800, show: 'aiResponseImage' },
]
