/*
 * Takes from Node what the phone's engine lacks, so that the app and its libraries fail here as they would there.
 * `Symbol.dispose` can't be taken away: lint watches over it. A pattern with the "v" flag fails the Android bundle.
 */

const INTL_ON_PHONE = new Set(['Collator', 'NumberFormat', 'DateTimeFormat', 'getCanonicalLocales']);

const isForBrowser = /\.web\.test\.tsx?$/.test(expect.getState().testPath ?? '');

if (!isForBrowser) {
  Reflect.deleteProperty(Array.prototype, 'toSorted');
  Reflect.deleteProperty(Array, 'fromAsync');
  Reflect.deleteProperty(RegExp, 'escape');
  Reflect.deleteProperty(globalThis, 'WebAssembly');
  for (const name of Object.getOwnPropertyNames(Intl)) {
    if (!INTL_ON_PHONE.has(name)) Reflect.deleteProperty(Intl, name);
  }
}
