/*
 * Drives ConnectionBloc through boot answers and failures, and watches when it forces an update
 * and lifts it again. The app poses as build 100, getBoot is scripted call by call, and `led`
 * records where onForceUpdate would lead. AppSettingBox is emptied before each test, because a
 * boot answer kept there would take part in the next decision.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Boot } from 'shared/models/Boot.ts'
import { clearStore } from 'shared/platform/deviceStores.ts'
import { releases } from 'shared/platform/releases.ts'
import { CallFailure } from 'shared/resources/CallFailure.ts'
import { AppSettingCache } from 'shared/resources/cacheProvider/AppSettingCache.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { applyEnvironment, environmentOf } from 'shared/utils/Environment.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { UserBloc } from '../account/UserBloc.ts'
import { AppSettingBloc } from './AppSettingBloc.ts'
import { ConnectionBloc } from './ConnectionBloc.ts'

const getBoot = vi.fn()
Bloc.mainDataManager = { getBoot } as unknown as DataManager

/**
 * Build 100 lies below the minimum of 110, so this answer forces the update. The address outside
 * the country sets vpnConnected.
 */
const tooOld = { version: '2.0.0', build_number: 120, minimum_build_number_to_force_update: 110, is_internal_ip: false }
const lost = new CallFailure('connection', 'no way out')

let connection: ConnectionBloc
const led = vi.fn()
beforeEach(async () => {
  applyEnvironment(environmentOf({ VITE_BUILD_NUMBER: '100' }, location.origin))
  await clearStore('AppSettingBox')
  // A reset also drops scripted answers that a test has left unused.
  led.mockReset()
  getBoot.mockReset()
  connection = new ConnectionBloc(new AppSettingBloc(new UserBloc()))
  connection.onForceUpdate = led
})

it('forces the update that the backend demands, and lifts it with the next answer', async () => {
  releases.isStartedByUpdate = true
  getBoot.mockResolvedValueOnce({ status: true, data: Boot.create(tooOld) })
  await connection.fetchBoot()
  expect(connection).toMatchObject({ forceUpdate: true, vpnConnected: true, loading: false })
  expect(led).toHaveBeenLastCalledWith(true)
  expect(releases.isStartedByUpdate).toBe(true)

  // Silence lifts nothing: goOnWithout returns early while an update is forced.
  getBoot.mockRejectedValueOnce(lost)
  await connection.fetchBoot()
  expect(connection).toMatchObject({ forceUpdate: true, loading: false })

  // Build 100 is now the current one. As is_internal_ip is absent, the address counts as internal,
  // and vpnConnected falls back to false.
  getBoot.mockResolvedValueOnce({ status: true, data: Boot.create({ build_number: 100 }) })
  await connection.fetchBoot()
  expect(connection).toMatchObject({ forceUpdate: false, vpnConnected: false })
  expect(led).toHaveBeenLastCalledWith(false)
  expect(releases.isStartedByUpdate).toBe(false)
})

it('asks again for whoever has signed in meanwhile', async () => {
  // A cancelled call makes goOnWithout ask again within the same fetchBoot, so one call uses up
  // both answers.
  getBoot.mockRejectedValueOnce(new CallFailure('cancelled', 'cancelled'))
  getBoot.mockResolvedValueOnce({ status: true, data: Boot.create(tooOld) })
  await connection.fetchBoot()
  expect(connection).toMatchObject({ forceUpdate: true, loading: false })
})

it('goes by the last good answer only once the backend is silent', async () => {
  await AppSettingCache.putValues({ cached_boot_version_info_key: JSON.stringify(tooOld) })
  const answer = Promise.withResolvers<never>()
  getBoot.mockReturnValueOnce(answer.promise)
  const asking = connection.fetchBoot()
  // The kept answer is checked before getBoot is called. From here on, a forceUpdate of false
  // shows that this check alone forces nothing.
  await expect.poll(() => getBoot.mock.calls.length).toBeGreaterThan(0)
  expect(connection.forceUpdate).toBe(false)
  answer.reject(lost)
  await asking
  expect(connection.forceUpdate).toBe(true)
})

// The cut-off JSON makes JSON.parse throw; cachedBoot reports that and goes on as if nothing were
// kept.
it.each(['', '{"build_number"'])('stays usable when the backend is silent and %j is stored', async stored => {
  await AppSettingCache.putValues({ cached_boot_version_info_key: stored })
  getBoot.mockRejectedValueOnce(lost)
  await connection.fetchBoot()
  expect(connection).toMatchObject({ forceUpdate: false, loading: false })
  // After a network failure onForceUpdate is still called with false, so only a call with true is
  // ruled out.
  expect(led).not.toHaveBeenCalledWith(true)
})
