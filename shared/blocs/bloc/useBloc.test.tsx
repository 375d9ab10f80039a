/*
 * Checks that a view reading a bloc through useBloc renders again only when what it reads has
 * changed. The bloc notifies on each set, and a counter outside the component shows which of these
 * calls led to a render.
 */
import { expect, it } from 'vitest'
import { render } from 'vitest-browser-react'
import { Bloc } from './Bloc.ts'
import { useBloc } from './useBloc.ts'

class PlayerBloc extends Bloc {
  title = 'The night train'
  seconds = 0
  speeds = [1, 2]

  set(fields: Partial<Pick<PlayerBloc, 'title' | 'seconds' | 'speeds'>>) {
    Object.assign(this, fields)
    this.notifyChanged()
  }
}

let renders = 0

function Title({ bloc }: { bloc: PlayerBloc }) {
  renders++
  // The speeds are spread because members are compared by identity, one level deep: a nested [1,
  // 2] made anew would count as changed.
  const [title, ...speeds] = useBloc(bloc, ({ title, speeds }) => [title, ...speeds])
  return <p>{`${title} ${speeds.join('/')}`}</p>
}

it('renders a view again only when what it shows has changed', async () => {
  const bloc = new PlayerBloc()
  const screen = await render(<Title bloc={bloc} />)
  const before = renders
  for (const seconds of [1, 2, 3]) {
    bloc.set({ seconds, speeds: [1, 2] })
    await Promise.resolve()
  }
  expect(renders).toBe(before)
  bloc.set({ title: 'The smart fridge' })
  await expect.element(screen.getByText('The smart fridge 1/2')).toBeVisible()
  bloc.set({ speeds: [1] })
  await expect.element(screen.getByText('The smart fridge 1')).toBeVisible()
})
