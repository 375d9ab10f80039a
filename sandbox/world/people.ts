/*
 * Holds a table of people under short keys and hands out full records by key. The table has only
 * texts and birthdates; id and photos are worked out from the position of the key when a person is
 * asked for. The order of the table is thus part of the data: a new person belongs at the end, or
 * the ids and avatars of those behind it shift.
 */
import type { Photo } from 'shared/models/Photo.ts'
import { photosNamed } from './pictures.ts'
import type { Texts } from './texts.ts'

interface Person {
  readonly id: number
  readonly name: Texts
  readonly biography: Texts
  /**
   * Year, month and day as text, not a Date.
   */
  readonly birthdate: string
  readonly photos: readonly Photo[]
}

/** The company that made all films of this world. */
const company = {
  mina: {
    name: { en: 'Mina Rostami', fa: 'مینا رستمی' },
    biography: {
      en: 'Began on a school stage and still reads every part aloud before she accepts it.',
      fa: 'از صحنهٔ مدرسه شروع کرد و هنوز هر نقشی را پیش از پذیرفتن بلند می‌خواند.',
    },
    birthdate: '1994-04-11',
  },
  reza: {
    name: { en: 'Reza Amini', fa: 'رضا امینی' },
    biography: {
      en: 'Writes in the mornings and acts in the afternoons, mostly quiet men with loud thoughts.',
      fa: 'صبح‌ها می‌نویسد و عصرها بازی می‌کند؛ بیشتر مردهایی آرام با فکرهایی بلند.',
    },
    birthdate: '1988-09-02',
  },
  leila: {
    name: { en: 'Leila Sadeghi', fa: 'لیلا صادقی' },
    biography: {
      en: 'Directs short films about ordinary days. Her sets are known for good tea.',
      fa: 'دربارهٔ روزهای معمولی فیلم کوتاه می‌سازد و چای پشت صحنه‌اش معروف است.',
    },
    birthdate: '1985-01-27',
  },
  omid: {
    name: { en: 'Omid Kaveh', fa: 'امید کاوه' },
    biography: {
      en: 'Spent ten years at sea before his first film, and it shows in every one of them.',
      fa: 'پیش از نخستین فیلمش ده سال روی دریا بود و این در همهٔ کارهایش پیداست.',
    },
    birthdate: '1979-11-19',
  },
  toby: {
    name: { en: 'Toby Marsh', fa: 'توبی مارش' },
    biography: {
      en: 'A voice actor who can sound like a fridge, a fox and a tired accountant.',
      fa: 'صداپیشه‌ای که صدای یخچال و روباه و حسابدار خسته را یکجا درمی‌آورد.',
    },
    birthdate: '1997-06-30',
  },
  ruth: {
    name: { en: 'Ruth Ellery', fa: 'روت الری' },
    biography: {
      en: 'Taught English for forty years. At seventy she asked for a small part and got the lead.',
      fa: 'چهل سال معلم انگلیسی بود؛ در هفتادسالگی نقشی کوچک خواست و نقش اول را گرفت.',
    },
    birthdate: '1951-03-08',
  },
} satisfies Record<string, Omit<Person, 'id' | 'photos'>>

/**
 * Follows from the keys of the table, so a new entry widens it and a misspelt name elsewhere fails
 * to compile.
 */
export type PersonName = keyof typeof company

/**
 * Text keys keep the order in which they were written, and the numbering rests on that. The cast
 * is needed because Object.keys promises only strings.
 */
const names = Object.keys(company) as PersonName[]

export const personOf = (name: PersonName): Person => {
  // Counts from 1: the third key has index 2, so it gets id 3 and the picture name avatar-3.
  const number = names.indexOf(name) + 1
  // The record is new on each call, but its photos come from the cache behind photosNamed, so
  // calls for the same person share one array.
  return { ...company[name], id: number, photos: photosNamed(`avatar-${number}`) }
}
