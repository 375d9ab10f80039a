import { locator } from 'material_app/start/locator.ts'
import { useIsOffline } from 'material_app/utils/useIsOffline.ts'

/** The film would have to come over a network, and there is none. */
export const useIsCutOff = (): boolean => useIsOffline() && !locator().connection.isWatchingKeptFilm
