import { runInThisContext } from 'node:vm';

// Jest hands tests a copy of the environment; dates follow the real one.
const { env } = runInThisContext('process') as NodeJS.Process;

/** For tests: runs the action as on a device in another time zone. */
export function inTimeZone<Result>(timeZone: string, action: () => Result): Result {
  const ownTimeZone = env.TZ;
  env.TZ = timeZone;
  try {
    return action();
  } finally {
    if (ownTimeZone === undefined) delete env.TZ;
    else env.TZ = ownTimeZone;
  }
}
