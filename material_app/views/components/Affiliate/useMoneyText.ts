import { useLanguage, useText } from 'material_app/utils/texts.ts'

/** Writes an amount of money, its thousands apart. */
export function useMoneyText(): (amount: number) => string {
  const text = useText()
  const language = useLanguage()
  return amount => text('currency_x', { currency: amount.toLocaleString(language) })
}
