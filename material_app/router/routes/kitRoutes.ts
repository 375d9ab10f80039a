import { lazy } from 'react'
import { type PageRoute, page } from '../PageRoute.ts'
import { queryId } from './readers.ts'

/** Every piece of the kit in every state, for those who build them. Releases are built without. */
export const kitRoutes = (): readonly PageRoute[] => [
  page({
    path: '/kit',
    page: lazy(() => import('../../views/pages/Kit/KitPage.tsx')),
    children: () => [
      page({ path: 'root', page: lazy(() => import('../../views/pages/Kit/KitRootPage.tsx')) }),
      page({
        path: 'list',
        args: ({ query }) => ({ count: queryId(query, 'count') ?? 20, isPlain: query.has('plain') }),
        page: lazy(() => import('../../views/pages/Kit/KitListPage.tsx')),
      }),
    ],
  }),
]
