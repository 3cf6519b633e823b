/*
 * Puts together the scan tab from the stored photos and one shared picking hook. The header stays
 * in place, while the area below shows either the permission view or the normal content: the
 * counts, the grid or an empty state, and the secondary actions. Picks for the drop zone and picks
 * for a contribution batch go through the same hook, so a denied permission from either leads to
 * the same view. Async handlers are wrapped in `handleAsyncAction`, each with a name for its
 * action.
 */
import Camera from 'lucide-react-native/icons/camera';
import Plus from 'lucide-react-native/icons/plus';
import Trash from 'lucide-react-native/icons/trash';
import { ScrollView, StyleSheet } from 'react-native';
import { SizableText, useTheme, XStack, YStack } from 'tamagui';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { openAppSettings } from '@/platform/app-settings';
import { HeaderIconButton } from '@/ui/header/HeaderIconButton';
import { EmptyState } from '@/ui/states/EmptyState';
import { PageTitle } from '@/ui/text/PageTitle';
import { MediaLibraryPermissionView } from '../photos/MediaLibraryPermissionView';
import { DropZoneGrid } from './DropZoneGrid';
import { formatFileSize, useDropZoneStats } from './dropZoneStats';
import { useDropZoneStore } from './dropZoneStore';
import { SecondaryActions } from './SecondaryActions';
import { usePhotoPicking } from './usePhotoPicking';

/** The scan tab: the photos that wait to be scanned, and the ways on to contributing and proposing. */
export function DropZoneScreen() {
  const { t } = useAppTranslation();
  // Selects a boolean rather than the list, so this subscription renders the screen again only
  // when the drop zone becomes empty or stops being so.
  const hasItems = useDropZoneStore((state) => state.items.length > 0);
  const picking = usePhotoPicking();

  // A denied permission hides photos that are already in the drop zone too, along with the
  // secondary actions, until `isPermissionDenied` is false again.
  return (
    <YStack flex={1}>
      <DropZoneHeader hasItems={hasItems} onAdd={handleAsyncAction(picking.pickForDropZone, 'scan.onPress')} />
      {picking.isPermissionDenied ? (
        <MediaLibraryPermissionView
          canAskAgain={picking.canAskPermissionAgain}
          onRequestPermission={picking.pickAgain}
          onOpenSettings={handleAsyncAction(openAppSettings, 'scan.onOpenSettings')}
        />
      ) : (
        <>
          {hasItems && <StatsBar />}
          <ScrollView contentContainerStyle={styles.content}>
            {hasItems ? (
              <DropZoneGrid />
            ) : (
              <EmptyState
                icon={Camera}
                title={t('scan.dropZoneTitle')}
                text={t('scan.dropZoneMessage')}
                action={{
                  label: t('scan.addToDropZone'),
                  icon: Plus,
                  onPress: handleAsyncAction(picking.pickForDropZone, 'scan.openGallery'),
                }}
              />
            )}
            <SecondaryActions onStartBatch={handleAsyncAction(picking.pickForBatch, 'scan.openContributeGallery')} />
          </ScrollView>
        </>
      )}
    </YStack>
  );
}

/**
 * The buttons appear only with photos present. In an empty drop zone the empty state offers the
 * way to add one, and there is nothing to clear. The border keeps its width of 1 and merely turns
 * transparent, so the content does not shift when the first photo arrives.
 */
function DropZoneHeader({ hasItems, onAdd }: { hasItems: boolean; onAdd: () => void }) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const removeAll = useDropZoneStore((state) => state.removeAll);
  return (
    <PageTitle
      title={t('scan.title')}
      subtitle={t('scan.subtitle')}
      gap={0}
      pl={16}
      pr={hasItems ? 6 : 16}
      pt="3"
      pb="2"
      borderBottomWidth={1}
      borderColor={hasItems ? 'borderMuted' : 'transparent'}
    >
      {hasItems && (
        <>
          <HeaderIconButton
            icon={<Plus size={24} color={theme.color.val} />}
            ariaLabel={t('scan.addToDropZone')}
            hint={t('scan.addToDropZoneHint')}
            onPress={onAdd}
          />
          <HeaderIconButton
            icon={<Trash size={20} color={theme.danger.val} />}
            ariaLabel={t('scan.clearDropZone')}
            hint={t('scan.clearDropZoneHint')}
            onPress={handleAsyncAction(removeAll, 'scan.onPress')}
          />
        </>
      )}
    </PageTitle>
  );
}

function StatsBar() {
  const { t } = useAppTranslation();
  const { readyCount, processingCount, queuedCount, errorCount, totalSize } = useDropZoneStats();
  // A count of zero gives `false`, which is filtered out before joining. With 3 ready, 0
  // processing, 1 queued and 0 failed, two texts remain with a single dot between them.
  const counts = [
    readyCount > 0 && t('scan.readyPhotos', { count: readyCount }),
    processingCount > 0 && t('scan.processingPhotos', { count: processingCount }),
    queuedCount > 0 && t('scan.queuedPhotos', { count: queuedCount }),
    errorCount > 0 && t('scan.errorPhotos', { count: errorCount }),
  ];
  // The size is shown once at least one photo is ready; until then a text says that it is pending.
  return (
    <XStack gap="3" px={16} py="2">
      <SizableText flex={1} size="2" lineHeight="18px" color="textMuted">
        {counts.filter(Boolean).join(' · ')}
      </SizableText>
      <SizableText size="2" lineHeight="18px" color="textMuted">
        {readyCount > 0 ? formatFileSize(totalSize) : t('scan.sizePending')}
      </SizableText>
    </XStack>
  );
}

/**
 * `flexGrow` lets short content, such as the empty state, fill the visible height, while a long
 * grid still scrolls.
 */
const styles = StyleSheet.create({ content: { flexGrow: 1, gap: 16, paddingHorizontal: 16, paddingBottom: 16 } });
