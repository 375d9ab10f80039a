/** Tells how much of an element is on the screen, each time it comes or goes. Ends with the returned function. */
export function onSeen(element: Element, seen: (entry: IntersectionObserverEntry) => void, threshold?: number[]) {
  const observer = new IntersectionObserver(entries => entries.slice(-1).forEach(seen), { threshold })
  observer.observe(element)
  return () => observer.disconnect()
}
