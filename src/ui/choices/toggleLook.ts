/** The look of a button such as Sort or Filter: filled while its setting is in force, else outlined. */
export const getToggleLook = (isActive: boolean) =>
  isActive ? ({ theme: 'active' } as const) : ({ variant: 'outlined' } as const);
