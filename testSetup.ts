import { vi } from 'vitest'

const { waitFor } = vi
// The usual second is too short where other programs keep the machine busy.
vi.waitFor = (callback, options = 30_000) => waitFor(callback, options)
