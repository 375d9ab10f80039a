import { type TextKey, type TextValues, translate, useLanguage, withValues } from 'material_app/utils/texts.ts'
import en from './texts/en.json'
import fa from './texts/fa.json'

const files = { en, fa }

export type RewardTextKey = keyof typeof en & keyof typeof fa

/** `useText` with the texts of the reward pages, which come with these pages instead of with the first screen. */
export function useRewardText() {
  const language = useLanguage()
  return (key: RewardTextKey | TextKey, values: TextValues = {}): string =>
    isOwn(key) ? withValues(files[language][key], values, language) : translate(key, values)
}

const isOwn = (key: string): key is RewardTextKey => key in en
