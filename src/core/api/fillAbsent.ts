/**
 * The record with `defaults` in place of what the service has left out or sent as null. For where a record is fetched, so
 * that its screens needn't know what may be missing.
 */
export function fillAbsent<Fields extends object>(record: Fields, defaults: Partial<Fields>): Fields {
  const filled = { ...record };
  for (const key of Object.keys(defaults) as (keyof Fields)[]) filled[key] ??= defaults[key] as Fields[typeof key];
  return filled;
}
