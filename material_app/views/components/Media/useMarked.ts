import type { ShownMedia } from 'material_app/models/ShownMedia.ts'
import { locator } from 'material_app/start/locator.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'

/** The media as the user has marked it by now, on whatever page. Only its own marks render the view again. */
export const useMarked = <M extends ShownMedia | undefined>(media: M): M =>
  useBloc(locator().marks, marks => media && marks.of(media)) as M
