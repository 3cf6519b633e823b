/*
 * Takes from Node what the phone's engine lacks, so that the app and its libraries fail here as they would there.
 * `Symbol.dispose` and `Symbol.species` can't be taken away: lint watches over them. A pattern with the "v" flag fails
 * the Android bundle.
 */

const MISSING_ON_PHONE: [owner: object, names: string[]][] = [
  [globalThis, ['Atomics', 'Float16Array', 'SharedArrayBuffer', 'WebAssembly']],
  [Array, ['fromAsync']],
  [Array.prototype, ['toSorted']],
  [ArrayBuffer.prototype, ['resize', 'transfer', 'transferToFixedLength']],
  [JSON, ['isRawJSON', 'rawJSON']],
  [RegExp, ['escape']],
];
const INTL_ON_PHONE = new Set(['Collator', 'NumberFormat', 'DateTimeFormat', 'getCanonicalLocales']);

const isForBrowser = /\.web\.test\.tsx?$/.test(expect.getState().testPath ?? '');

if (!isForBrowser) {
  for (const [owner, names] of MISSING_ON_PHONE) {
    for (const name of names) Reflect.deleteProperty(owner, name);
  }
  for (const name of Object.getOwnPropertyNames(Intl)) {
    if (!INTL_ON_PHONE.has(name)) Reflect.deleteProperty(Intl, name);
  }
}
