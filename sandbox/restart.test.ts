/*
 * Runs the local backend in a child process, fills it over HTTP with the doings of two users,
 * kills it, starts it again and checks that the same requests get the same answers. Both runs
 * share a journal file in a temporary folder and a fixed seed. Tokens handed out before the
 * restart are used after it, without signing in again.
 */
import { type ChildProcess, spawn } from 'node:child_process'
import { once } from 'node:events'
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { afterEach, expect, it, vi } from 'vitest'

const folder = await mkdtemp(join(tmpdir(), 'restart-'))
const script = `import { startTools } from './scripts/tools.mjs'; startTools(['tsx', 'sandbox/main.ts'])`

let backend: ChildProcess
afterEach(async () => {
  backend.kill()
  await rm(folder, { recursive: true })
})

/** Starts the local backend as `npm run dev` does, and gives its address. */
async function start(port = '0'): Promise<string> {
  backend = spawn(process.execPath, ['--input-type=module', '--eval', script], {
    cwd: fileURLToPath(new URL('..', import.meta.url)),
    env: { ...process.env, PORT: port, SANDBOX_JOURNAL: join(folder, 'journal'), SANDBOX_SEED: 'seed' },
    stdio: ['ignore', 'pipe', 'inherit'],
  })
  // waitFor repeats the lookup until it no longer throws, which expect.fail does; each try
  // searches all that was printed so far.
  let said = ''
  backend.stdout?.on('data', text => {
    said += text
  })
  return vi.waitFor(() => /http:\S+/.exec(said)?.[0] ?? expect.fail('the backend did not start'), 25_000)
}

it('ends with the script that started it, and after an edit everybody goes on where they were', async () => {
  const address = await start()
  const call = async (path: string, token = '', body?: object) => {
    const headers = { Authorization: `Bearer ${token}`, 'Content-Type': 'application/json' }
    const method = body ? 'POST' : 'GET'
    const answer = await fetch(`${address}/api/v1/${path}`, { method, headers, body: JSON.stringify(body) })
    expect(answer.status, path).toBe(200)
    return (await answer.json()).data
  }
  const signIn = async (mobile: string): Promise<string> => {
    const { code } = await call('auth/sign-in/mobile', '', { mobile })
    return (await call('auth/otp-code/verify', '', { username: mobile, code: String(code) })).token
  }

  const [token, friend] = [await signIn('9121112233'), await signIn('9122223344')]
  const newBox = (name: string) => call('leitner-box/leitners', token, { name })
  const [first, second] = [await newBox('First'), await newBox('Second')]
  // The first box gets its word last, and the pattern below expects it listed ahead of the second.
  for (const { id } of [second, first]) {
    await call(`leitner-box/leitners/${id}/words`, token, { word: id === first.id ? 'station' : 'bread' })
  }
  const { link } = await call('share/generate-share-link', token, { leitner_id: first.id })
  await call(`leitner-box/shared-leitner/accept/${new URL(link).pathname.replace('/leitners/', '')}`, friend, {})
  const [film] = (await call('video-box/movies', token)).result
  await call('bookmark-box/bookmarks/toggle', token, { type: 'movie', id: film.id })
  await call('user/profile/avatar-base64', token, { avatar: 'iVBORw==' })
  const { code } = await call('user/setting/mobile', token, { mobile: '9123334455' })
  await call('user/setting/mobile/verify', token, { mobile: '9123334455', code: String(code) })

  // Indenting puts each value on its own line, so the greedy pattern for times can't swallow the
  // lines that follow.
  const kept = async () => {
    const answers = [
      await call('user/profile', token),
      await call('leitner-box/recently-leitners', token),
      await call(`leitner-box/leitners/${first.id}/words`, token),
      await call('bookmark-box/bookmarks/movies', token),
      await call('leitner-box/leitners/?type=shared', friend),
    ]
    // Times may differ a little.
    return JSON.stringify(answers, null, 1).replaceAll(/\d{4}-\d\d-\d\dT.*Z/g, '')
  }
  const before = await kept()
  // Without this, two equally empty snapshots would pass as equal. The s flag lets .* cross line
  // breaks.
  expect(before).toMatch(/9123334455.*First.*Second.*station.*movie.*First/s)

  // The next start needs the same port, because call keeps the first address. That port is free
  // only once the backend has ended along with its script.
  backend.kill()
  await once(backend, 'exit')
  await start(new URL(address).port)
  expect(await kept()).toBe(before)
}, 60_000)
