/** Widths of the window, which in a browser can be wider than the app's column: screens go by `useScreenSize`. */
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
