/*
 * Collects a scope for a game and hands it to `onStart`. The scope picker sets the type, and the
 * artist picker appears for the type `artist` alone; both feed the `scope` built on each render,
 * which the main button sends. A failure takes another path: the rejection is dropped here, and
 * the caller passes the error back in as a prop for the footer to show.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { useState } from 'react';
import { SizableText, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import type { GameMode, GameScope } from '@/domain/records/games';
import { MainButton } from '@/ui/forms/MainButton';
import { useGuardedAction } from '@/ui/forms/useGuardedAction';
import { BusyIcon } from '@/ui/refresh/BusyIcon';
import { AppSheet } from '@/ui/sheet/AppSheet';
import { InteractiveSheetScrollView } from '@/ui/sheet/InteractiveSheetScrollView';
import { Note } from '@/ui/text/Note';
import { getGameStartErrorKey } from '../free-play/errors';
import { modeTitleKeys } from '../modeTitles';
import { ArtistPicker } from './ArtistPicker';
import { CatalogueScopePicker } from './CatalogueScopePicker';

interface GameStartSheetProps {
  mode: GameMode;
  open: boolean;
  onOpenChange: (open: boolean) => void;
  /** Why the last start failed. */
  error: Error | null;
  /**
   * May reject. The rejection is caught here, so the caller must keep the error and return it
   * through `error`, or the failure goes unseen.
   */
  onStart: (scope: GameScope) => Promise<unknown>;
}

/** Scope, artist and search stay as they are from one opening to the next, whatever the mode. */
export function GameStartSheet({ mode, error, onStart, ...sheet }: GameStartSheetProps) {
  const { t } = useAppTranslation();
  const { isOffline } = useNetworkStatus();
  // These states live here and not in the pickers, since `ArtistPicker` unmounts when another
  // scope is chosen: going from `artist` to `all` and back finds the same artist and search.
  const [scopeType, setScopeType] = useState<GameScope['type']>('all');
  const [artistId, setArtistId] = useState<string>();
  const [search, setSearch] = useState('');
  // The empty artist fills the type until one is picked; `canStart` keeps the button disabled
  // meanwhile.
  const scope: GameScope = scopeType === 'artist' ? { type: scopeType, artistId: artistId ?? '' } : { type: scopeType };
  // The failure comes back as `error`.
  const start = useGuardedAction(() => onStart(scope).catch(() => {}));
  // An artist is asked for by the scope `artist` alone: with `all`, an earlier pick or none makes
  // no difference.
  const canStart = !isOffline && !start.isBusy && (scopeType !== 'artist' || !!artistId);
  const title = { mode: t(modeTitleKeys[mode]) };

  return (
    <AppSheet {...sheet} label={t('games.playYourWay')} showTitle heightPercent={78}>
      <Note mt="-3">{t('games.playYourWayDetail', title)}</Note>
      <InteractiveSheetScrollView>
        <YStack gap="2">
          <CatalogueScopePicker scopeType={scopeType} onScopeChange={setScopeType} />
          {scopeType === 'artist' ? (
            <ArtistPicker search={search} onSearch={setSearch} selectedId={artistId} onSelect={setArtistId} />
          ) : null}
        </YStack>
      </InteractiveSheetScrollView>
      <YStack gap="2" pt="3" borderTopWidth={1} borderColor="borderMuted">
        <GameStartError error={error} isOffline={isOffline} />
        <MainButton
          iconAfter={start.isBusy ? BusyIcon : ChevronRight}
          disabled={!canStart}
          aria-busy={start.isBusy}
          onPress={() => void start.run()}
        >
          {t('games.playMode', title)}
        </MainButton>
      </YStack>
    </AppSheet>
  );
}

/** The sheet covers the catalogue's own notice, so a missing connection is told here too. */
function GameStartError({ error, isOffline }: { error: Error | null; isOffline: boolean }) {
  const { t } = useAppTranslation();
  // Being offline outranks an error: with both, the offline text shows in the warning colour. Past
  // this line and online, `error` can't be null.
  if (!error && !isOffline) return null;
  return (
    <SizableText role="alert" size="3" color={isOffline ? 'warningText' : 'danger'}>
      {isOffline ? t('games.offline') : t(getGameStartErrorKey(error))}
    </SizableText>
  );
}
