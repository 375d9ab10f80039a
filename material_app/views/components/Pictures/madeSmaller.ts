/** How much of a photo may be left. Lengths are pixels. */
export interface PhotoLimits {
  readonly widest?: number
  readonly longestSide?: number
  /** Reached by leaving out detail, as far as that goes. */
  readonly mostBytes?: number
}

/** Away from the page, which a large photo would freeze for seconds. Fails when this browser can't read it. */
export async function madeSmaller(file: Blob, limits: PhotoLimits): Promise<Blob> {
  const worker = new Worker(new URL('./pictureWorker.ts', import.meta.url), { type: 'module' })
  try {
    return await new Promise((resolve, reject) => {
      worker.onmessage = ({ data }) => (data ? resolve(data) : reject(new Error('the picture is too large')))
      worker.onerror = reject
      worker.postMessage({ file, ...limits })
    })
  } finally {
    worker.terminate()
  }
}
