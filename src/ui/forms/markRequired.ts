/** The label of a field that a form can't be sent without. */
export const markRequired = (label: string) => `${label} *`;
