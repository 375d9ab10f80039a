/*
 * Turns the counts of an exam into a verdict and holds the colours and title key for each one. The
 * verdict is a key of `examResults`, so the status type follows that table.
 */
import type { Color } from './color.ts'

/** What an exam hands to its result page. The time used is in seconds. */
export interface ExamResultData {
  readonly correctCount: number
  readonly incorrectCount: number
  readonly elapsed: number
  readonly totalAnswered: number
}

/**
 * Gives 0 for a total of 0, where the division would give NaN. 2 of 3 gives 67.
 */
export const percentOf = (count: number, total: number): number => (total ? Math.round((100 * count) / total) : 0)

interface Verdict {
  readonly color: Color
  readonly textColor: Color
  readonly title: string
}

/** How the result page looks for each verdict. */
export const examResults = {
  wonderful: {
    color: 0xff41d0b6,
    textColor: 0xff222429,
    title: 'wonderful_result_title',
  },
  great: { color: 0xff661cf9, textColor: 0xffffffff, title: 'great_result_title' },
  good: { color: 0xfff97c1c, textColor: 0xff222429, title: 'good_result_title' },
  needsPractice: {
    color: 0xfff9c81c,
    textColor: 0xff222429,
    title: 'needs_practice_result_title',
  },
} as const satisfies Record<string, Verdict>
export type ExamResultStatus = keyof typeof examResults

export function examResultStatus({ correctCount, totalAnswered }: ExamResultData): ExamResultStatus {
  // The limits apply to the rounded percentage: 69.5 already counts as 70 and is 'great'. They are
  // tested from the top down, so their order matters.
  const percent = percentOf(correctCount, totalAnswered)
  if (percent >= 90) return 'wonderful'
  if (percent >= 70) return 'great'
  return percent >= 50 ? 'good' : 'needsPractice'
}
