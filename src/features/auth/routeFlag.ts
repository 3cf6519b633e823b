/** Whether a route parameter says "true". The router gives a list when a link names the parameter twice. */
export const isRouteFlagSet = (value: string | string[] | undefined): boolean =>
  Array.isArray(value) ? value.includes('true') : value === 'true';
