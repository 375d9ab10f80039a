/** Some browsers don't tell when scrolling has ended. Gives the way to stop listening. */
export function onScrollEnd(box: HTMLElement, ended: () => void): () => void {
  if ('onscrollend' in globalThis) {
    box.addEventListener('scrollend', ended)
    return () => box.removeEventListener('scrollend', ended)
  }
  let timer: ReturnType<typeof setTimeout> | undefined
  const wait = () => {
    clearTimeout(timer)
    timer = setTimeout(ended, 150)
  }
  box.addEventListener('scroll', wait, { passive: true })
  return () => {
    clearTimeout(timer)
    box.removeEventListener('scroll', wait)
  }
}
