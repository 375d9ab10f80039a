import type { UserBloc } from '../blocs/account/UserBloc.ts'
import type { AppSettingBloc } from '../blocs/app/AppSettingBloc.ts'
import type { BannerBloc } from '../blocs/app/BannerBloc.ts'
import type { ConnectionBloc } from '../blocs/app/ConnectionBloc.ts'
import type { RootBloc } from '../blocs/app/RootBloc.ts'
import type { UserBlocs } from './makeUserBlocs.ts'

/** The blocs that live as long as the app, and whoever uses it. All others are made by their page. */
export interface AppBlocs {
  readonly settings: AppSettingBloc
  readonly user: UserBloc
  readonly connection: ConnectionBloc
  readonly banners: BannerBloc
  readonly root: RootBloc
}

let blocs: AppBlocs & UserBlocs
let ofUser: Partial<UserBlocs> = {}

/** Called once, when the app starts. */
export const installAppBlocs = (ofApp: AppBlocs, made: UserBlocs): void => {
  ofUser = made
  blocs = { ...made, ...ofApp }
}

export const locator = () => blocs

/** At sign-out: the next one to sign in may be somebody else. */
export function forgetUserRecords(): void {
  for (const each of Object.values(ofUser)) each.clear()
}
