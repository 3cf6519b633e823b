type DeviceShape = 'phone' | 'tablet' | 'laptop';

type Names<Name> = readonly (readonly [RegExp, Name])[];

// The specific names come first: Edge and Opera also call themselves Chrome, Chrome Safari, and Android Linux.
const browsers: Names<string> = [
  [/Edg/i, 'Edge'],
  [/OPR|Opera/i, 'Opera'],
  [/Chrome/i, 'Chrome'],
  [/Firefox/i, 'Firefox'],
  [/Safari/i, 'Safari'],
];

const devices: Names<string> = [
  [/iPhone/i, 'iPhone'],
  [/iPad/i, 'iPad'],
  [/Android/i, 'Android'],
  [/Macintosh/i, 'Mac'],
  [/Windows/i, 'Windows'],
  [/Linux/i, 'Linux'],
];

const shapes: Names<DeviceShape> = [
  [/Tablet|iPad/i, 'tablet'],
  [/Mobi|Android/i, 'phone'],
];

/** What a session's user agent tells about where it is signed in. */
export function describeUserAgent(userAgent: string | null | undefined) {
  const find = <Name>(names: Names<Name>) => names.find(([pattern]) => pattern.test(userAgent ?? ''))?.[1];
  return {
    browser: find(browsers),
    device: find(devices),
    shape: find(shapes) ?? 'laptop',
  };
}
