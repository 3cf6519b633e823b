import { takeIncomingPath } from '@/features/auth/onboarding/newAccountReturn';

export const redirectSystemPath = ({ path, initial }: { path: string; initial: boolean }) =>
  takeIncomingPath(path, initial);
