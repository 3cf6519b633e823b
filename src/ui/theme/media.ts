/** Width queries for the few places that use the room of a tablet or a browser window. */
export const media = {
  'max-lg': { maxWidth: 1023 },
  'max-md': { maxWidth: 767 },
  'max-sm': { maxWidth: 639 },
  'max-xs': { maxWidth: 459 },
  xs: { minWidth: 460 },
  sm: { minWidth: 640 },
  md: { minWidth: 768 },
  lg: { minWidth: 1024 },
} as const;
