import { takeIncomingPath } from '@/features/auth/newAccountReturn';

export const redirectSystemPath = ({ path, initial }: { path: string; initial: boolean }) =>
  takeIncomingPath(path, initial);
