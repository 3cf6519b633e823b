const VERSION = /^v?(\d+)\.(\d+)\.(\d+)(?:-beta\.(\d+))?(?:\+[\dA-Za-z.-]+)?$/;

/** Major, minor, patch and beta; a release counts as later than every beta of the same number. */
function parseVersion(text: string) {
  const match = VERSION.exec(text.trim());
  if (!match) return null;
  const [, major, minor, patch, beta] = match;
  return [Number(major), Number(minor), Number(patch), beta === undefined ? Infinity : Number(beta)];
}

/** -1 when the left version is older, 1 when it is newer, 0 when they are equal, null when either is no version. */
export function compareVersions(left: string, right: string): -1 | 0 | 1 | null {
  const leftParts = parseVersion(left);
  const rightParts = parseVersion(right);
  if (!leftParts || !rightParts) return null;

  for (const [index, leftPart] of leftParts.entries()) {
    const rightPart = rightParts[index] ?? 0;
    if (leftPart !== rightPart) return leftPart < rightPart ? -1 : 1;
  }
  return 0;
}

/** A version that cannot be read is never below another: it must not lock anybody out. */
export const isVersionBelow = (installed: string, minimal: string) => compareVersions(installed, minimal) === -1;
