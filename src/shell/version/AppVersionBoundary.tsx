import { type ReactNode, useLayoutEffect, useState } from 'react';
import { APP_VERSION } from '@/core/config';
import { AccountScope } from '@/core/query/AccountQueryProvider';
import { Concealed } from '../startup/Concealed';
import { isVersionBelow } from './compareVersions';
import { RequiredUpdateScreen } from './RequiredUpdateScreen';
import { useMobileAppVersionPolicy } from './useMobileAppVersionPolicy';

/** Puts the update screen in front of the app while the service no longer accepts the installed version. */
export function AppVersionBoundary({ children }: { children: ReactNode }) {
  const [isBlocked, setBlocked] = useState(false);

  return (
    <>
      <AccountScope>
        <VersionCheck onChange={setBlocked} />
      </AccountScope>
      <Concealed when={isBlocked}>{children}</Concealed>
    </>
  );
}

/** A leaf of its own, since it starts anew with each account while the app's screens stay. */
function VersionCheck({ onChange }: { onChange: (isBlocked: boolean) => void }) {
  const { data, isFetching, refetch } = useMobileAppVersionPolicy();
  // Checked here and not on arrival, since the answer may also be one that an earlier run has stored.
  const minimalVersion = typeof data?.minimalVersion === 'string' ? data.minimalVersion.trim() : '';
  const isBlocked = isVersionBelow(APP_VERSION ?? '', minimalVersion);

  // Before the next frame, so that the app never shows behind or instead of the update screen.
  useLayoutEffect(() => onChange(isBlocked), [isBlocked, onChange]);

  if (!isBlocked) return null;
  return (
    <RequiredUpdateScreen
      minimalVersion={minimalVersion}
      patchNote={data?.patchNote ?? null}
      onRetry={refetch}
      isRetrying={isFetching}
    />
  );
}
