/*
 * Shows one photo with its processing status, a button to remove it and, after a failure, the
 * reason with an optional retry. The status decides what is on top of the photo: a small text
 * while it waits or is processed, a panel for an error, and neither once it is ready. Removal and
 * retry go straight to the store, which hands a changed item back through the grid. `memo` spares
 * the other cards a render as long as their item objects stay the same.
 */
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import Trash from 'lucide-react-native/icons/trash';
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { SizableText, useTheme, View, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { ignoreDoubleTap } from '@/platform/second-tap';
import { BareButton } from '@/ui/forms/BareButton';
import { AppImage } from '@/ui/image/AppImage';
import type { DropZoneItem } from './dropZoneItem';
import { useDropZoneStore } from './dropZoneStore';
import { resolveDropZoneDisplayUri } from './itemImage';

/** Readable over any photo, in both themes. */
const OVERLAY = 'rgba(0,0,0,0.72)';

/** A photo of the drop zone. Once it is ready, it opens the scan. */
export const DropZoneItemCard = memo(function DropZoneItemCard({ item }: { item: DropZoneItem }) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const navigate = useNavigateIntent();
  const { id, status, error } = item;
  // Opening the scan is possible in this one state; in the others the photo's button is disabled
  // and its hint speaks of processing.
  const isReady = status === 'ready';
  // Needs an entry for each status, as the result is both shown on the photo and read out in its
  // label.
  const statusText = {
    queued: t('scan.queuedForProcessing'),
    importing: t('scan.importing'),
    optimizing: t('scan.optimizing'),
    ready: t('scan.readyToScan'),
    error: t('scan.itemError'),
  }[status];
  // Also computed when there is no error, but used only with one. Codes other than
  // `source-unavailable` share the general text.
  const errorText = error?.code === 'source-unavailable' ? t('scan.sourceUnavailable') : t('scan.processingFailed');

  // The height follows from the column: a card 110 wide is 170 high. The error panel and the
  // remove button are siblings of the photo's button, not children, because that button is
  // disabled until the photo is ready and they must work before. The small status text is hidden
  // from screen readers, since the label already contains it. The remove button measures 48 for
  // the finger, though its visible disc is only 32.
  return (
    <View position="relative" aspectRatio={11 / 17}>
      <BareButton
        width="100%"
        height="100%"
        position="relative"
        borderRadius={12}
        aria-label={t('scan.dropZoneItemLabel', {
          status: error ? `${statusText}: ${errorText}` : statusText,
        })}
        accessibilityHint={isReady ? t('scan.openDropZoneItemHint') : t('scan.dropZoneItemProcessingHint')}
        aria-busy={status === 'importing' || status === 'optimizing'}
        aria-disabled={!isReady}
        disabled={!isReady}
        onPress={() => navigate(routes.scanDropZoneDetail(id))}
      >
        <AppImage
          uri={resolveDropZoneDisplayUri(item)}
          backgroundColor={theme.surfaceStrong.val}
          containerStyle={[StyleSheet.absoluteFill, styles.photo]}
        />
      </BareButton>
      {error && <DropZoneItemErrorPanel id={id} text={errorText} isRetryable={error.retryable} />}
      {!isReady && status !== 'error' && (
        <View aria-hidden position="absolute" b={6} l={6} r={6} items="flex-start">
          <SizableText size="1" lineHeight="14px" color="white" px={6} py={3} rounded={8} bg={OVERLAY}>
            {statusText}
          </SizableText>
        </View>
      )}
      <BareButton
        position="absolute"
        top={-2}
        right={-2}
        width={48}
        height={48}
        borderRadius={24}
        aria-label={t('scan.removeFromDropZone')}
        accessibilityHint={t('scan.removeFromDropZoneHint')}
        onPress={() => {
          // The next photo moves under the finger.
          ignoreDoubleTap();
          // Read from the store on press, so the card needs no subscription for its actions.
          useDropZoneStore.getState().removeItem(id);
        }}
      >
        <View width={32} height={32} items="center" justify="center" rounded={16} bg={OVERLAY}>
          <Trash size={16} color="white" />
        </View>
      </BareButton>
    </View>
  );
});

/**
 * Grows upwards from the bottom edge, with the text held to four lines. With a retry button the
 * lower padding is dropped, as the button's height of 44 already leaves room below its label.
 */
function DropZoneItemErrorPanel({ id, text, isRetryable }: { id: string; text: string; isRetryable: boolean }) {
  const { t } = useAppTranslation();
  return (
    <YStack position="absolute" b={0} l={0} r={0} pt={6} px={6} pb={isRetryable ? 0 : 6} style={styles.errorPanel}>
      <SizableText size="1" lineHeight="14px" color="white" text="center" numberOfLines={4}>
        {text}
      </SizableText>
      {isRetryable && (
        <BareButton height={44} gap={4} onPress={() => useDropZoneStore.getState().retryItem(id)}>
          <RefreshCw size={13} strokeWidth={2.5} color="white" />
          <SizableText size="2" lineHeight="16px" fontWeight="700" color="white" shrink={1}>
            {t('retry')}
          </SizableText>
        </BareButton>
      )}
    </YStack>
  );
}

/**
 * The radius of 12 repeats that of the photo's button, so the image and the lower corners of the
 * error panel follow the same outline.
 */
const styles = StyleSheet.create({
  photo: { borderRadius: 12 },
  errorPanel: { backgroundColor: '#7f1d1d', borderBottomLeftRadius: 12, borderBottomRightRadius: 12 },
});
