/*
 * Texts and timing of a tutorial told as a chat. Each script returns an ordered list of steps that
 * show or hide named parts, and each wait counts from the step before it. The introduction leads
 * to an exam, the second script goes on after it up to a button, and the third clears the overlays
 * and ends with the finished step.
 */
import { type Script, typingTime } from './LearnTutorialBloc.ts'

/** What the tutor writes. */
export const secondLeitnerMessages = {
  firstMessage: 'بیش از ۱۰ مدل آزمون داریم که همه مهارت‌هاتو بسنجی',
  secondMessage:
    'با الگوریتم برنامه‌ریزی‌شده توی این آزمون‌ها، لغات رو توی ذهنت تثبیت می‌کنیم! انتخاب کن تمرین می‌کنی یا مرور.',
  fourthMessage: 'عالی! حالا می‌تونی بری سراغ ادامه آزمون یا بیای کتاب‌های لغت متنوع و رایگانمون رو با هم ببینیم 🫡',
  fifthMessage: 'هر کتاب شامل چند دسته‌بندی می‌شه و توی دسته‌بندی کلی لغت وجود داره که می‌تونی تو آزمونشون شرکت کنی😍',
  sixthMessage: 'خب حالا که اومدی تو جعبه لغات این کتاب؛ می‌تونی دسته‌بندی‌ها و کلماتشون رو ببینی...',
  seventhMessage: 'اینجا رو داشته باش! می‌تونی روی هر لغتی کلیک کنی و اطلاعات کاملش رو ببینی و یاد بگیری...',
} as const

/**
 * A name is followed by one space. An empty name adds nothing, so the sentence does not begin with
 * a space.
 */
export const thirdMessage = (name: string): string =>
  `${name && `${name} `}اینجا می‌تونی بگی توی روز چقدر تایم برای مرور و یادگیری می‌تونی بذاری.`

/** The pictures over the chat, in their order. */
export const overlaySteps = ['blurOverlay', 'secondBlurOverlay', 'thirdBlurOverlay', 'fourthBlurOverlay'] as const
export type OverlayStep = (typeof overlaySteps)[number]

/**
 * Also the list of what `afterExamScript` clears away: a part that the introduction shows but this
 * list lacks would stay in the chat.
 */
const aboutExams = ['firstMessage', 'screenshots', 'secondMessage', 'actionIcons'] as const
/**
 * The same for the second script: `afterOverlaysScript` hides these together.
 */
const aboutBooks = [
  'thirdMessage',
  'dailyGoalImage',
  'fourthMessage',
  'leitnerBankImage',
  'fifthMessage',
  'leitnerInfoImage',
  'confirmationButton',
] as const

export type SecondLeitnerStep =
  | (typeof aboutExams)[number]
  | (typeof aboutBooks)[number]
  | OverlayStep
  | 'sixthMessage'
  | 'seventhMessage'
  | 'finalImage'
  | 'fadingOut'
  | 'completeStepUi'

const { firstMessage, secondMessage, fourthMessage, fifthMessage, sixthMessage, seventhMessage } = secondLeitnerMessages

/** Leads to the choice of an exam. */
export const introductionScript: Script<SecondLeitnerStep> = () => [
  { after: 300, show: 'firstMessage' },
  { after: typingTime(firstMessage) + 500, show: 'screenshots' },
  // So long they come sliding in.
  { after: 2200, show: 'secondMessage' },
  { after: typingTime(secondMessage) + 500, show: 'actionIcons' },
]

/**
 * The fade begins at once and the old parts go 300 later. 'fadingOut' is hidden with them, or the
 * next messages would appear in a fading chat. The name is needed because the typing time has to
 * be measured on the very text that is shown.
 */
export const afterExamScript: Script<SecondLeitnerStep> = name => [
  { after: 0, show: 'fadingOut' },
  { after: 300, hide: [...aboutExams, 'fadingOut'], scroll: 'top' },
  { after: 300, show: 'thirdMessage' },
  { after: typingTime(thirdMessage(name)) + 500, show: 'dailyGoalImage' },
  { after: 1500, show: 'fourthMessage' },
  { after: typingTime(fourthMessage) + 500, show: 'leitnerBankImage' },
  { after: 1500, show: 'fifthMessage' },
  { after: typingTime(fifthMessage) + 500, show: 'leitnerInfoImage' },
  { after: 2000, show: 'confirmationButton' },
]

/**
 * The overlays vanish at once while the chat beneath them fades.
 */
export const afterOverlaysScript: Script<SecondLeitnerStep> = () => [
  { after: 0, hide: overlaySteps, show: 'fadingOut' },
  { after: 300, hide: [...aboutBooks, 'fadingOut'], scroll: 'top' },
  { after: 300, show: 'sixthMessage' },
  { after: typingTime(sixthMessage) + 500, show: 'seventhMessage' },
  { after: typingTime(seventhMessage) + 500, show: 'finalImage' },
  { after: 5000, show: 'completeStepUi' },
]
