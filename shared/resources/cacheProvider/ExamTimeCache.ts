import { clearBox } from '../../platform/boxes.ts'

/** What is left of today's exam time. */
export const ExamTimeCache = {
  clear: () => clearBox('examTimeCacheV2'),
}
