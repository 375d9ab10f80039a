/*
 * Checks, in a window 360 wide, that the search field has room for its whole placeholder, both for
 * a title short enough to be named in it and for one that is too long.
 */
import { asCall } from 'material_app/testing/asCall.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { expect, it } from 'vitest'
import { page } from 'vitest/browser'
import MediaFinderPage from './MediaFinderPage.tsx'

it.each(['Newest', 'The extraordinary journeys of people who got trapped'])(
  'has a search field that shows all it says, in "%s"',
  async title => {
    const silence = asCall(new Promise(() => undefined))
    // Whatever method is asked for, the answer never comes, so the page stays as it is while
    // waiting.
    Bloc.mainDataManager = new Proxy({}, { get: () => () => silence }) as never
    installTestBlocs()
    await loadTexts('en')
    await page.viewport(360, 600)
    await renderPages({ '/home': () => <MediaFinderPage args={{ title, more_url: 'films' } as never} /> })
    const field = page.getByPlaceholder('Search').element() as HTMLInputElement
    // Written in as the value, so that scrollWidth measures the text: wider than clientWidth would
    // mean that it is cut off.
    field.value = field.placeholder
    expect(field.scrollWidth).toBeLessThanOrEqual(field.clientWidth)
  },
)
