import { useState } from 'react';
import { ScrollView, SizableText, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import type { GameMode } from '@/domain/records/games';
import { Heading, type HeadingLevel } from '@/ui/text/Heading';
import { DailyChallengeHomeCard } from '../daily/DailyChallengeHomeCard';
import { useStartGameAttempt } from '../free-play/mutations';
import { useGamesProfile } from '../free-play/queries';
import { Panel } from '../Panel';
import { GamesProfileSummary } from './GamesProfileSummary';
import { GameStartSheet } from './GameStartSheet';
import { ModeShowcaseCard } from './ModeShowcaseCard';
import { RecentGamesActivity } from './RecentGamesActivity';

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
    start.reset();
    setChosenMode(mode);
    setIsSheetOpen(true);
  }

  return (
    <>
      <ScrollView>
        <YStack gap="3" px="4" pt="2" pb="5">
          <Introduction level={1} title={t('games.title')} detail={t('games.subtitle')} />
          {isOffline ? <OfflineGamesNotice /> : null}
          <DailyChallengeHomeCard />
          {profile ? <GamesProfileSummary profile={profile} /> : null}
          <Introduction level={2} title={t('games.chooseMode')} detail={t('games.chooseModeDetail')} />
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

function Introduction({ level, title, detail }: { level: HeadingLevel; title: string; detail: string }) {
  return (
    <YStack pt={level === 1 ? 0 : '2'}>
      <Heading level={level}>{title}</Heading>
      <SizableText size="3" color="textMuted">
        {detail}
      </SizableText>
    </YStack>
  );
}

function OfflineGamesNotice() {
  const { t } = useAppTranslation();
  return (
    <Panel role="alert" bg="warningBg">
      <SizableText size="3" color="warningText">
        {t('games.offline')}
      </SizableText>
    </Panel>
  );
}
