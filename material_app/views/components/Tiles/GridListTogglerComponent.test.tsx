/*
 * Puts two switches on one settings bloc, as if they stood on two pages, and checks that a tap on
 * one reaches the bloc and from there the other.
 */
import { UserBloc } from 'material_app/blocs/account/UserBloc.ts'
import { AppSettingBloc } from 'material_app/blocs/app/AppSettingBloc.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { expect, it } from 'vitest'
import { render } from 'vitest-browser-react'
import { GridListTogglerComponent } from './GridListTogglerComponent.tsx'

it('changes how lists are shown, on every page that has the switch', async () => {
  const settings = new AppSettingBloc(new UserBloc())
  installTestBlocs({ settings })
  const screen = await render([<GridListTogglerComponent key="a" />, <GridListTogglerComponent key="b" />])
  // Finds one button in each switch. The first is tapped and the last is read, so a switch that
  // kept its choice to itself would fail.
  const grids = screen.getByRole('button', { name: 'grid_view' })
  await expect.element(grids.last()).toHaveAttribute('aria-pressed', 'false')
  await grids.first().click()
  expect(settings.wordListViewType).toBe('grid')
  await expect.element(grids.last()).toHaveAttribute('aria-pressed', 'true')
  await expect
    .element(screen.getByRole('button', { name: 'list_view' }).last())
    .toHaveAttribute('aria-pressed', 'false')
})
