/*
 * Lays out the games page and owns the one sheet from which a game starts. A press on a mode card
 * goes through `choose`, which clears the last start, sets the mode and opens the sheet; the sheet
 * then returns a scope, and the mutation runs with it and the chosen mode. The profile feeds the
 * summary, the best score on the mode cards and the recent games, and the page renders without
 * these until it arrives.
 */
import { useState } from 'react';
import { ScrollView, SizableText, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import type { GameMode } from '@/domain/records/games';
import { Card } from '@/ui/layout/Card';
import { Heading } from '@/ui/text/Heading';
import { Note } from '@/ui/text/Note';
import { PageTitle } from '@/ui/text/PageTitle';
import { DailyChallengeHomeCard } from '../daily/DailyChallengeHomeCard';
import { useStartGameAttempt } from '../free-play/mutations';
import { useGamesProfile } from '../free-play/queries';
import { GamesProfileSummary } from './GamesProfileSummary';
import { GameStartSheet } from './GameStartSheet';
import { ModeShowcaseCard } from './ModeShowcaseCard';
import { RecentGamesActivity } from './RecentGamesActivity';

/**
 * The order of the cards. Each entry must be a `GameMode`, since it keys the personal bests and
 * goes to `choose`.
 */
const MODES = ['guess_album', 'chronology'] as const;

export function GamesCatalogue() {
  const { t } = useAppTranslation();
  const { isOffline } = useNetworkStatus();
  const { data: profile } = useGamesProfile();
  const start = useStartGameAttempt();
  // Apart from `isSheetOpen`, so that the sheet keeps its words while it slides away.
  const [chosenMode, setChosenMode] = useState<GameMode>('guess_album');
  const [isSheetOpen, setIsSheetOpen] = useState(false);

  function choose(mode: GameMode) {
    // Without this the sheet could open with the error of an earlier start, perhaps of the other
    // mode: the mutation lives in this component and outlasts the closing of the sheet.
    start.reset();
    setChosenMode(mode);
    setIsSheetOpen(true);
  }

  return (
    <>
      <ScrollView>
        <YStack gap="3" px="4" pt="3" pb="5">
          <PageTitle title={t('games.title')} subtitle={t('games.subtitle')} />
          {isOffline ? <OfflineGamesNotice /> : null}
          <DailyChallengeHomeCard />
          {profile ? <GamesProfileSummary profile={profile} /> : null}
          <YStack pt="2">
            <Heading level={2}>{t('games.chooseMode')}</Heading>
            <Note>{t('games.chooseModeDetail')}</Note>
          </YStack>
          {MODES.map((mode) => (
            <ModeShowcaseCard key={mode} mode={mode} best={profile?.personalBests[mode]} onPress={() => choose(mode)} />
          ))}
          {profile ? <RecentGamesActivity profile={profile} /> : null}
        </YStack>
      </ScrollView>
      <GameStartSheet
        mode={chosenMode}
        open={isSheetOpen}
        onOpenChange={setIsSheetOpen}
        error={start.error}
        onStart={(scope) => start.mutateAsync({ mode: chosenMode, scope })}
      />
    </>
  );
}

function OfflineGamesNotice() {
  const { t } = useAppTranslation();
  return (
    <Card role="alert" p="3" bg="warningBg">
      <SizableText size="3" color="warningText">
        {t('games.offline')}
      </SizableText>
    </Card>
  );
}
