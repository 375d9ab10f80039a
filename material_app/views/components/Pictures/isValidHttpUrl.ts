/** Whether a picture can be loaded from there at all. */
export const isValidHttpUrl = (url: string | undefined): url is string =>
  url !== undefined && URL.canParse(url) && /^https?:$/.test(new URL(url).protocol)
