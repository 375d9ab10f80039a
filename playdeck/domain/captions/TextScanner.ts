/** Reads a text from left to right, until something else stands there than was expected: then `fits` turns false. */
export class TextScanner {
  fits = true
  private readonly text: string
  private at: number

  constructor(text: string, at: number) {
    this.text = text
    this.at = at
  }

  number(leastDigits: number, mostDigits: number): number {
    const from = this.at
    let at = from
    let value = 0
    for (; at < from + mostDigits; at++) {
      const digit = this.text.charCodeAt(at) - 48
      // At the end of the text it is not even a number.
      if (!(digit >= 0 && digit <= 9)) break
      value = value * 10 + digit
    }
    this.at = at
    if (at < from + leastDigits) this.fits = false
    return value
  }

  /** Steps over so many of these characters. */
  skip(characters: string, least = 1, most = Number.POSITIVE_INFINITY): void {
    const from = this.at
    let at = from
    while (this.fits && at < from + most && at < this.text.length && characters.includes(this.text.charAt(at))) at++
    this.at = at
    if (at < from + least) this.fits = false
  }

  skipWord(word: string): void {
    if (this.isAt(word)) this.at += word.length
    else this.fits = false
  }

  isAt(word: string): boolean {
    return this.text.startsWith(word, this.at)
  }
}
