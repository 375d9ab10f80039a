import type { Context } from 'hono'
import type { Account } from '../accounts.ts'
import { languageOf, type SandboxEnv } from '../requests.ts'
import { MediaJson } from '../state/MediaJson.ts'

/** Who asks, and how the answer is written for them. */
export const mediaCall = (context: Context<SandboxEnv>): { account: Account; write: MediaJson } => {
  const { account } = context.var
  return { account, write: new MediaJson(account, languageOf(context)) }
}
