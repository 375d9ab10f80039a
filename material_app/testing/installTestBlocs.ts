import { BannerBloc } from '../blocs/app/BannerBloc.ts'
import { type AppBlocs, installAppBlocs } from '../start/locator.ts'
import { makeUserBlocs } from '../start/makeUserBlocs.ts'

/** New records, as after a sign-in, and what a test puts in place of the others. */
export const installTestBlocs = (some: object = {}): void =>
  installAppBlocs({ banners: new BannerBloc(), ...some } as AppBlocs, { ...makeUserBlocs(), ...some })
