import type { ResponseEntity } from 'shared/models/ResponseEntity.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import type { Backend } from '../backend.ts'

/** What a row may use: the client of an account with some history, and the backend for further accounts. */
export interface Walk {
  readonly call: DataManager
  readonly backend: Backend
}

type Row = (walk: Walk) => Promise<ResponseEntity<unknown>>

/** One row per call of the `DataManager`. Those that do not ask the backend have none. */
export type Rows = Readonly<Partial<Record<keyof DataManager, Row>>>
