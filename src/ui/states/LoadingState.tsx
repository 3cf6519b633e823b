import { SizableText, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useHasLasted } from '@/ui/timing/useHasLasted';
import { AppSpinner } from './AppSpinner';
import { SkeletonBlocks } from './SkeletonBlocks';

/** On a bad line, a request may take most of a minute to fail. */
const PATIENCE_MS = 8000;

interface LoadingStateProps {
  /** An empty text, or null, shows the spinner alone. */
  message?: string | null;
  /** Blocks in the shape of content instead of a spinner. */
  showSkeleton?: boolean;
}

/** Fills the space of content that is still loading. After some seconds it says that this is unusual. */
export function LoadingState({ message, showSkeleton = false }: LoadingStateProps) {
  const { t } = useAppTranslation();
  const isSlow = useHasLasted(PATIENCE_MS);
  const text = isSlow ? t('network.slow') : message === undefined ? t('loading') : message;
  if (showSkeleton) return <SkeletonBlocks label={text || t('loading')} />;

  return (
    <YStack grow={1} items="center" justify="center" gap="3" p="4" role="status" aria-busy>
      <AppSpinner size="large" color="color" aria-hidden={!!text} />
      {text ? (
        <SizableText color="textMuted" text="center">
          {text}
        </SizableText>
      ) : null}
    </YStack>
  );
}
