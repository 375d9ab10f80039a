/** What a download tells of itself here. */
interface DownloadTask {
  readonly status: string | undefined
  readonly downloadSessionId: string | undefined
}

/** The finished download of this identity, at best from the given session. */
export function findDownloadedTask<Task extends DownloadTask>(
  sessionId: string | undefined,
  uniqId: number,
  tasks: readonly Task[],
  identityHash: (task: Task) => number,
): Task | undefined {
  const finished = tasks.filter(task => task.status === 'downloaded' && identityHash(task) === uniqId)
  return (sessionId && finished.find(task => task.downloadSessionId === sessionId)) || finished[0]
}
