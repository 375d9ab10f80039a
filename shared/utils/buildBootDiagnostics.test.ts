/*
 * Checks which entries the diagnostics contain and that their values are texts.
 */
import { expect, it } from 'vitest'
import { Boot } from '../models/Boot.ts'
import { buildBootDiagnostics } from './buildBootDiagnostics.ts'

it('tells of both sides what is known, as texts', () => {
  // The empty message is left out like a missing one, but false is a value and stays.
  expect(buildBootDiagnostics(7, { source: 'api_error_fallback', isNetworkFailure: false, apiMessage: '' })).toEqual({
    client_build_number: '7',
    source: 'api_error_fallback',
    is_network_failure: 'false',
  })
  expect(buildBootDiagnostics(7, { bootData: Boot.create({ build_number: 9 }) })).toEqual({
    client_build_number: '7',
    server_build_number: '9',
    minimum_force_build: 'null',
    server_version: 'null',
  })
})
