/** A record that can be chosen in a multi-select field. Two records with the same id are the same choice. */
export interface SelectOption {
  id: string;
  name: string;
  /** Second line of the option's row, for example the group of a member. */
  subtitle?: string | null;
  /** Address of a small round picture. */
  image?: string | null;
  /** The option cannot be chosen. */
  disabled?: boolean;
  /** Once chosen, the record cannot be removed. */
  removalDisabled?: boolean;
}
