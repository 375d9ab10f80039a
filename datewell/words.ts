/** What the pickers say by themselves, by `isPersian`. */
export const wordsOf = (isPersian: boolean) => (isPersian ? persian : english)

/**
 * `selected` is joined directly to the spoken day, so it brings its own comma.
 */
const persian = {
  date: 'تاریخ',
  year: 'سال',
  month: 'ماه',
  day: 'روز',
  previous: 'ماه قبل',
  next: 'ماه بعد',
  selected: '، انتخاب‌شده',
}

/**
 * The type makes both languages have the same keys.
 */
const english: typeof persian = {
  date: 'Date',
  year: 'Year',
  month: 'Month',
  day: 'Day',
  previous: 'Previous month',
  next: 'Next month',
  selected: ', selected',
}
