// The figures by which we notice that the app grows slow or heavy: ratios and sizes, since times differ by machine.
import { startApp } from '../e2e/app.ts'
import { captionFigures } from './bench/captions.ts'
import { downloadFigures } from './bench/downloads.ts'
import { firstMinute } from './bench/firstMinute.ts'
import { firstScreen } from './bench/firstScreen.ts'
import { longestBlocks } from './bench/longestBlock.ts'
import { longList } from './bench/longList.ts'
import { playerFigures } from './bench/player.ts'
import { readingFilms } from './bench/readingFilms.ts'
import { releaseFigure } from './bench/release.ts'

console.log(readingFilms())
for (const figure of captionFigures()) console.log(figure)
console.log(await releaseFigure())

const app = await startApp()
try {
  // Before the films of other figures have used up the browser's decoders.
  for (const figure of await downloadFigures(app)) console.log(figure)
  for (const figure of await firstScreen(app)) console.log(figure)
  for (const figure of await firstMinute(app)) console.log(figure)
  for (const figure of await longestBlocks(app)) console.log(figure)
  console.log(await longList(app))
  for (const figure of await playerFigures(app)) console.log(figure)
} finally {
  await app.close()
}
