/*
 * Merges an event's own parameters with app, environment, device and user values, read afresh on
 * each call, then drops entries that carry no value.
 */
import { AppVersionResolver } from 'shared/platform/AppVersionResolver.ts'
import { getDeviceIdentifier } from 'shared/platform/deviceInfo.ts'
import { currentUser } from 'shared/utils/currentUser.ts'
import { currentEnvironment, StoreType } from 'shared/utils/Environment.ts'

type EventParameters = Readonly<Record<string, string | undefined>>

/** An event's own parameters and what every event says of the app, the device and the user. */
export function buildCommonEventProperties(parameters: EventParameters = {}): Record<string, string> {
  const { versionName, buildNumber } = AppVersionResolver.current()
  const { environmentType, storeType } = currentEnvironment()
  const { id, mobile = '', email = '' } = currentUser() ?? {}
  // The common values come after the spread, so they win over parameters of the same name.
  const properties = {
    ...parameters,
    app_version: versionName,
    build_number: String(buildNumber),
    platform: 'web',
    environment: environmentType,
    device_id: getDeviceIdentifier(),
    created_at: localTimeText(new Date()),
    store_type: StoreType.wireText(storeType),
    mobile,
    email,
    ...(id && { user_id: id }),
  }
  // Drops undefined, empty text and the word 'null'; '0' and 'false' stay.
  const isTold = (entry: [string, string | undefined]): entry is [string, string] => !!entry[1] && entry[1] !== 'null'
  return Object.fromEntries(Object.entries(properties).filter(isTold))
}

/**
 * toISOString writes UTC, so the time is shifted first: at UTC+2 the offset is -120, and 10:00Z
 * becomes 12:00 without its Z.
 */
const localTimeText = (time: Date) =>
  new Date(time.getTime() - time.getTimezoneOffset() * 60_000).toISOString().replace('Z', '')
