/** Tells how much of an element is on the screen, each time it comes or goes. Ends with the returned function. */
export function onSeen(
  element: Element,
  seen: (entry: IntersectionObserverEntry) => void,
  options?: IntersectionObserverInit,
): () => void {
  const observer = new IntersectionObserver(entries => entries.slice(-1).forEach(seen), options)
  observer.observe(element)
  return () => observer.disconnect()
}
