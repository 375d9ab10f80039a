/** The bar of the phone above the app has the colour of the page on the screen. */
export function colourStatusBar(): void {
  const page = [...document.querySelectorAll('main')].find(main => main.getClientRects().length)
  const colours = [page, document.body].map(element => element && getComputedStyle(element).backgroundColor)
  const colour = colours.find(colour => colour && colour !== 'rgba(0, 0, 0, 0)')
  if (colour) document.querySelector('meta[name=theme-color]')?.setAttribute('content', colour)
}
