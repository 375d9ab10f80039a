import type { AppSettingBloc } from '../blocs/AppSettingBloc.ts'
import type { ConnectionBloc } from '../blocs/ConnectionBloc.ts'
import type { RootBloc } from '../blocs/RootBloc.ts'
import type { UserBloc } from '../blocs/UserBloc.ts'

/** The blocs that live as long as the app. All others are made by their page's route. */
export interface AppBlocs {
  readonly settings: AppSettingBloc
  readonly user: UserBloc
  readonly connection: ConnectionBloc
  readonly root: RootBloc
}

let blocs: AppBlocs

/** Called when the app starts, and by tests that put others in their place. */
export const installAppBlocs = (made: AppBlocs): void => {
  blocs = made
}

export const locator = (): AppBlocs => blocs
