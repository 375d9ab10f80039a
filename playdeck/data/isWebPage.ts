/** Gateways, hotels and filters answer with a page of their own, whatever they call it. */
export const isWebPage = (text: string): boolean => /<(?:!doctype\s+)?html[\s>]/i.test(text.slice(0, 1000))

export const isWebPageInBytes = (bytes: ArrayBuffer): boolean =>
  isWebPage(new TextDecoder().decode(bytes.slice(0, 1000)))
