import { sha256 } from '@noble/hashes/sha2.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'

/** The browser's own digest makes callers wait and is missing where the page has no secure address. */
export const sha256Hex = (text: string): string => bytesToHex(sha256(utf8ToBytes(text)))
