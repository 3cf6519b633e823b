/**
 * The sizes of the kit's controls. `md` is the size of a control without one: with its border it is
 * 44 high, which a finger hits without aiming, and `lg` as high as a text field, for the buttons below one.
 * The smaller ones need a `hitSlop`.
 */
export const sizing = {
  default: 'md',
  sizes: {
    xs: {
      fontSize: '2',
      controlFontSize: '2',
      paddingInline: '2-5',
      paddingBlock: '0-5',
      gap: '1-5',
      radius: '2',
      px: { height: 26, icon: 14, square: 20 },
    },
    sm: {
      fontSize: '3',
      controlFontSize: '3',
      paddingInline: '3',
      paddingBlock: '1',
      gap: '1-5',
      radius: '2',
      px: { height: 34, icon: 16, square: 22 },
    },
    md: {
      fontSize: '4',
      controlFontSize: '4',
      paddingInline: '3-5',
      paddingBlock: '1-5',
      gap: '2',
      radius: '3',
      px: { height: 42, icon: 18, square: 26 },
    },
    lg: {
      fontSize: '5',
      controlFontSize: '5',
      paddingInline: '4',
      paddingBlock: '2',
      gap: '2',
      radius: '3',
      px: { height: 46, icon: 20, square: 28 },
    },
    xl: {
      fontSize: '6',
      controlFontSize: '6',
      paddingInline: '5',
      paddingBlock: '2',
      gap: '2-5',
      radius: '4',
      px: { height: 54, icon: 22, square: 32 },
    },
  },
} as const;
