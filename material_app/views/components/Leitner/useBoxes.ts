/*
 * Filters lists of boxes through the boxes bloc, so that a box it no longer gives drops out. The
 * boxes that stay are those that were read, not the bloc's newer state of them.
 */
import { locator } from 'material_app/start/locator.ts'
import { useMemo } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Leitner, LeitnerType } from 'shared/models/Leitner.ts'
import { type LeitnerSliderItemModel, toLeitner } from 'shared/models/LeitnerSlider.ts'

/** Without those that have been deleted since. */
export const useBoxes = (read: readonly Leitner[]): readonly Leitner[] =>
  useBloc(locator().boxes, boxes => read.filter(box => boxes.of(box)))

/**
 * The conversion is remembered, so the same items and type give the same list on each render.
 * Missing items count as an empty list.
 */
export const useSliderBoxes = (items: readonly LeitnerSliderItemModel[] | undefined, type: LeitnerType) =>
  useBoxes(useMemo(() => items?.map(item => toLeitner(item, type)) ?? [], [items, type]))
