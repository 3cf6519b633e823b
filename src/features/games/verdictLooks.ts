/*
 * Gives each verdict its icon and colour names, and turns the outcome of an answer into a verdict.
 */
import Check from 'lucide-react-native/icons/check';
import X from 'lucide-react-native/icons/x';
import { BusyIcon } from '@/ui/refresh/BusyIcon';

export const verdictLooks = {
  right: { icon: Check, line: 'success', ground: 'successBg', ink: 'successText' },
  wrong: { icon: X, line: 'danger', ground: 'dangerBg', ink: 'dangerText' },
  /** Given without a connection, and not judged yet. */
  saved: { icon: Check, line: 'warning', ground: 'warningBg', ink: 'warningText' },
  /** On its way to the service. */
  checking: { icon: BusyIcon, line: 'primary', ground: 'surfaceMuted', ink: 'color' },
} as const;

export type Verdict = keyof typeof verdictLooks;

/**
 * 'checking' never comes from here; a view sets it while the request is out.
 */
export function toVerdict(isCorrect: boolean | null): Verdict {
  // Has to come first: null is falsy and would otherwise count as wrong.
  if (isCorrect === null) return 'saved';
  return isCorrect ? 'right' : 'wrong';
}
