/**
 * Tells how much time has passed, in milliseconds. The clock of a device may be set back, and the time of a page stands
 * still while phones and laptops sleep: the longer of the two is right.
 */
export class DeviceMoment {
  private readonly date = Date.now()
  private readonly pageTime = performance.now()

  get age(): number {
    return Math.max(Date.now() - this.date, performance.now() - this.pageTime)
  }
}
