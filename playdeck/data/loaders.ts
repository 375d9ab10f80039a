import Hls, {
  type FragmentLoaderContext,
  type HlsConfig,
  type Loader,
  type LoaderCallbacks,
  type LoaderConfiguration,
  type LoaderContext,
  type LoaderResponse,
  type PlaylistLoaderContext,
} from 'hls.js'
import { isWebPageInBytes } from './isWebPage.ts'

/** A loader of the library that hands on something else than what the server has sent. */
const loaderThat = <Context extends LoaderContext>(
  mends: (response: LoaderResponse, context: Context) => LoaderResponse['data'],
) =>
  class extends (Hls.DefaultConfig.loader as new (settings: HlsConfig) => Loader<Context>) {
    override load(context: Context, config: LoaderConfiguration, callbacks: LoaderCallbacks<Context>): void {
      super.load(context, config, {
        ...callbacks,
        onSuccess: (response, stats, context, details) => {
          const { data, code = 0 } = response
          // The line is to blame, not the film.
          if (data instanceof ArrayBuffer && isWebPageInBytes(data)) {
            callbacks.onError({ code, text: 'A web page' }, context, details, stats)
          } else callbacks.onSuccess({ ...response, data: mends(response, context) }, stats, context, details)
        },
      })
    }
  }

/** Some servers send the whole file whatever part of it they are asked for. */
export const SegmentLoader = loaderThat<FragmentLoaderContext>(({ data, code }, { rangeStart, rangeEnd }) =>
  code === 200 && rangeEnd && data instanceof ArrayBuffer ? data.slice(rangeStart, rangeEnd) : data,
)

/** What a playlist says of its codecs may be wrong. Without that, the segments tell. */
export const LoaderWithoutCodecs = loaderThat<PlaylistLoaderContext>(({ data }) =>
  typeof data === 'string' ? data.replace(/(SUPPLEMENTAL-)?CODECS="[^"]*",?/g, '') : data,
)
