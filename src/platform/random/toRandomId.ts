/** The 64 symbols that need no encoding in an address. */
const SYMBOLS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789_-';

/** One byte gives one symbol, each equally likely since 256 is a multiple of 64. */
export const toRandomId = (bytes: Uint8Array): string => Array.from(bytes, (byte) => SYMBOLS[byte % 64]).join('');
