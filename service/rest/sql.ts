/** As many "?" as there are values, for an "in (...)". */
export const placesFor = (values: readonly unknown[]) => values.map(() => '?').join(', ');

/** A `like` pattern, with the escape character "\", for texts that hold this one as it stands. */
export const containing = (text: string) => `%${text.replace(/[\\%_]/g, '\\$&')}%`;
