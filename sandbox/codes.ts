/*
 * Hands out five-digit codes and checks them, keeping in memory the latest one for each purpose
 * and receiver.
 */
import { CodeResponse } from 'shared/models/AuthToken.ts'
import { Refusal } from './Refusal.ts'
import { secretFor } from './secrets.ts'

const texts = {
  wrong: { en: 'The code is wrong', fa: 'کد نادرست است' },
  expired: { en: 'The code has expired. Ask for a new one.', fa: 'مهلت این کد تمام شده است. کد تازه‌ای بگیرید.' },
}

const seconds = 120

/** One-time codes. No message is sent here: the code comes in the answer, and `onCode` hears of it. */
export class Codes {
  private readonly sent = new Map<string, { code: string; expires: number }>()
  private readonly onCode: (receiver: string, code: string) => void

  constructor(onCode: (receiver: string, code: string) => void) {
    this.onCode = onCode
  }

  send(purpose: string, receiver: string): CodeResponse {
    // Twelve hex digits are 48 bits, which a number holds exactly. The remainder lies between 0
    // and 89999, so the code lies between 10000 and 99999 and never starts with a zero.
    const code = 10_000 + (Number.parseInt(secretFor(`${purpose} ${receiver}`).slice(0, 12), 16) % 90_000)
    this.sent.set(`${purpose} ${receiver}`, { code: String(code), expires: Date.now() + seconds * 1000 })
    this.onCode(receiver, String(code))
    return CodeResponse.create({ code, expire_time: seconds })
  }

  /** A right code counts once. */
  use(purpose: string, receiver: string, code: string): void {
    const sent = this.sent.get(`${purpose} ${receiver}`)
    // This also covers a receiver to whom nothing was sent, and it leaves `sent` defined for the
    // next line.
    if (sent?.code !== code) throw new Refusal(422, texts.wrong, 'code')
    if (sent.expires < Date.now()) throw new Refusal(422, texts.expired, 'code')
    this.sent.delete(`${purpose} ${receiver}`)
  }
}
