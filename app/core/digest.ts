import { sha256 } from '@noble/hashes/sha2.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'

/** Stands for a text that the phone isn't to keep. */
export const digest = (text: string) => bytesToHex(sha256(utf8ToBytes(text)))
