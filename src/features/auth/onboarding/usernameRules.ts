/** Turns what is typed or pasted into the username field into something close to a username. */
export const normalizeOnboardingUsername = (text: string): string =>
  text
    .trim()
    .toLowerCase()
    .replace(/[^a-z0-9_-]/g, '_');

export const isOnboardingUsernameValid = (username: string): boolean => /^[A-Za-z0-9_-]{3,30}$/.test(username);

interface UsernameSetupState {
  candidate: string;
  /** The account's present username; keeping it needs no check. */
  current: string;
  /** Undefined while nobody knows. */
  isAvailable: boolean | undefined;
  isChecking: boolean;
  isSaving: boolean;
}

export function canContinueUsernameSetup(state: UsernameSetupState): boolean {
  const { candidate, current, isAvailable, isChecking, isSaving } = state;
  if (!isOnboardingUsernameValid(candidate) || isChecking || isSaving) return false;
  return candidate === current || isAvailable === true;
}

/** What is known of the name in the field; null when there is nothing to say. */
export type UsernameStatus = 'invalid' | 'unchanged' | 'checking' | 'available' | 'taken' | null;

interface StatusFacts {
  candidate: string;
  current: string;
  isChecking: boolean;
  isAvailable: boolean | undefined;
}

export function getUsernameStatus({ candidate, current, isChecking, isAvailable }: StatusFacts): UsernameStatus {
  if (candidate === '') return null;
  if (candidate === current) return 'unchanged';
  if (!isOnboardingUsernameValid(candidate)) return 'invalid';
  if (isChecking) return 'checking';
  if (isAvailable === undefined) return null;
  return isAvailable ? 'available' : 'taken';
}
