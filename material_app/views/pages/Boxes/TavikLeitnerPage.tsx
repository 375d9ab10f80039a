/*
 * Shows a box of type admin by its id: a head, a view toggler and the categories. One factory both
 * logs the opening and asks for the box, and a waiting page stands in until the box arrives. The
 * category list gets no add action here, so its empty state has no button.
 */
import { PostHogAnalyticsEventRepository as events } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import { usePage, usePageBloc } from 'material_app/router/PageHost.tsx'
import { features } from 'material_app/start/features.ts'
import { locator } from 'material_app/start/locator.ts'
import { lastRouteOfBox } from 'material_app/utils/lastRoute.ts'
import { currentScreen } from 'material_app/utils/responsive.ts'
import { useText } from 'material_app/utils/texts.ts'
import { Leitner } from 'shared/models/Leitner.ts'
import { useBox } from '../../components/Leitner/useBox.ts'
import { useLearningChange } from '../../components/Leitner/useLearningChange.ts'
import { SliverPage } from '../../components/Pages/SliverPage.tsx'
import { LeitnerViewToggler } from '../../components/Tiles/LeitnerViewToggler.tsx'
import { BoxHead } from './BoxHead.tsx'
import { CategoryListComponent } from './CategoryListComponent.tsx'
import { useCategoriesOf } from './useCategoriesOf.ts'
import { WaitingPage } from './WaitingPage.tsx'

/** A ready-made box. */
export default function TavikLeitnerPage({ args: { leitnerId } }: { args: { leitnerId: number } }) {
  const text = useText()
  const { address } = usePage()
  const answer = usePageBloc(() => {
    // Read through a plain function, because a hook may not be called inside this callback.
    const isPhone = currentScreen().kind === 'mobile'
    // Spreading false adds no field, so last_route is part of the event only on a phone.
    events.logEvent('TavikLeitnerOpened', {
      leitner_id: String(leitnerId),
      ...(isPhone && { last_route: lastRouteOfBox(address) }),
    })
    return locator().boxes.ask(Leitner.create({ id: leitnerId, type: 'admin' }))
  }, 'box')
  const categories = useCategoriesOf(leitnerId)
  const box = useBox(answer)
  useLearningChange(() => void answer.load({ quiet: true }))
  // The hooks all stand above this return, so their order is the same with and without a box.
  if (!box) return <WaitingPage title={text('leitner')} answer={answer} />
  // The title uses || so that an empty name falls back to the general text too.
  return (
    <SliverPage
      title={box.name || text('leitner')}
      onFeedback={() => features.report({ type: 'leitner', id: String(leitnerId) }, 'toolbarAction')}
    >
      <BoxHead box={box} />
      <LeitnerViewToggler title={text('categories')} />
      <CategoryListComponent bloc={categories} box={box} />
    </SliverPage>
  )
}
