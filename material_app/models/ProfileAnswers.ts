/*
 * Fixes the answers to two questions about the account's owner and maps each answer to the key of
 * the text that shows it.
 */
import { enumeration, type MemberOf } from 'shared/models/fields.ts'
import type { TextKey } from '../utils/texts.ts'

/** What the account tells about its owner, and the text of each answer. */
export const Gender = enumeration('Gender', { female: 'female', male: 'male', notSay: 'prefer-not-to-say' })
export type Gender = MemberOf<typeof Gender>

/**
 * Keyed by the member name, so `notSay` and not 'prefer-not-to-say'. A new answer without a label
 * here doesn't compile.
 */
export const genderLabels: Readonly<Record<Gender, TextKey>> = {
  female: 'female',
  male: 'male',
  notSay: 'i_prefer_not_to_say',
}

export const StudyGoal = enumeration('StudyGoal', [
  'job_opportunities',
  'schoolOrUniversity',
  'travel',
  'family_and_friends',
  'culture',
  'other',
])
export type StudyGoal = MemberOf<typeof StudyGoal>

/**
 * A member is not always its own text key: `schoolOrUniversity` is shown with
 * 'school_or_university'.
 */
export const studyGoalLabels: Readonly<Record<StudyGoal, TextKey>> = {
  job_opportunities: 'job_opportunities',
  schoolOrUniversity: 'school_or_university',
  travel: 'travel',
  family_and_friends: 'family_and_friends',
  culture: 'culture',
  other: 'other',
}
