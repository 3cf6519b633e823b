import { SizableText, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { AppSpinner } from './AppSpinner';
import { SkeletonBlocks } from './SkeletonBlocks';

interface LoadingStateProps {
  /** An empty text, or null, shows the spinner alone. */
  message?: string | null;
  /** Blocks in the shape of content instead of a spinner. */
  showSkeleton?: boolean;
}

/** Fills the space of content that is still loading. */
export function LoadingState({ message, showSkeleton = false }: LoadingStateProps) {
  const { t } = useAppTranslation();
  const text = message === undefined ? t('loading') : message;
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
