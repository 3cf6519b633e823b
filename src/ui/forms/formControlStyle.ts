/** The frame that text fields, date fields and selects share. */
export const formControlStyle = {
  borderWidth: 1,
  borderColor: 'borderMuted',
  borderRadius: '3',
  backgroundColor: 'surfaceSubtle',
  minHeight: 48,
  paddingHorizontal: '3-5',
} as const;
