import { fetchAllPages } from './lazyPage.ts'
import { matchAddress } from './matchAddress.ts'
import { routes } from './routes/routes.ts'

/** Where most people go first, in this order. Any title and any box will do. */
const likely = {
  guests: ['/intro', '/signIn', '/verify', '/home'],
  users: ['/home', '/home/movies/1', '/leitnerRoot/tavikLeitners/1/exam', '/home/videoPlayer/1', '/leitnerRoot'],
}

/** Brings the code of all pages, so that they open at once, and without a connection. */
export const fetchAhead = (visitors: keyof typeof likely): Promise<void> =>
  fetchAllPages(likely[visitors].map(address => matchAddress(routes, address).at(-1)?.route.page))
