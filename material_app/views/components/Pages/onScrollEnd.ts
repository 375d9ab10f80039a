/** Some browsers don't tell when scrolling has ended. Gives the way to stop listening. */
export function onScrollEnd(area: HTMLElement, ended: () => void): () => void {
  if ('onscrollend' in globalThis) {
    area.addEventListener('scrollend', ended)
    return () => area.removeEventListener('scrollend', ended)
  }
  let timer: ReturnType<typeof setTimeout> | undefined
  const wait = () => {
    clearTimeout(timer)
    timer = setTimeout(ended, 150)
  }
  area.addEventListener('scroll', wait, { passive: true })
  return () => {
    clearTimeout(timer)
    area.removeEventListener('scroll', wait)
  }
}
