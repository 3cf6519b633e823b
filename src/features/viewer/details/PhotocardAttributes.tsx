/*
 * Shows a card's POBs and versions twice over: as a short preview in a panel and in full in a
 * sheet. `getAttributes` gives both lists the same item shape, so `AttributeGroup` can draw either
 * kind in either place, steered by `type` and `preview`. A transparent button lies over the whole
 * panel and sets the local flag that opens the sheet. A card with neither list filled renders
 * nothing at all.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Star from 'lucide-react-native/icons/star';
import Tag from 'lucide-react-native/icons/tag';
import { useState } from 'react';
import { SizableText, useTheme, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { Photocard } from '@/domain/records/photocards';
import { BareButton } from '@/ui/forms/BareButton';
import { AppSheet } from '@/ui/sheet/AppSheet';
import { InteractiveSheetScrollView } from '@/ui/sheet/InteractiveSheetScrollView';
import { Badge } from '@/ui/text/Badge';
import { Note } from '@/ui/text/Note';
import { type AttributeItem, getAttributes } from './attributes';
import { DetailPanel } from './DetailPanel';

/**
 * Counts for each group on its own. A preview of 7 versions shows 4 chips and then a "+3" badge;
 * with 4 or fewer there is no such badge.
 */
const PREVIEW_COUNT = 4;
/** Two fit side by side on a narrow phone. */
const PREVIEW_CHIP_WIDTH = 138;

/**
 * `as const` keeps the keys and tones as literal types, so `t` and `Badge` get exact values and
 * `type` below can be derived from the keys. A new kind of attribute starts with an entry here.
 */
const groups = {
  pob: { titleKey: 'photocard.pobs', icon: Star, tone: 'warning' },
  version: { titleKey: 'photocard.versions', icon: Tag, tone: 'neutral' },
} as const;

interface AttributeGroupProps {
  /**
   * May be empty; the group then leaves out its title too.
   */
  items: AttributeItem[];
  type: keyof typeof groups;
  /**
   * Cuts the list, limits the width of the chips and sets the count beside the title. Without it
   * every item is drawn, chips may take the full width and the count stands in brackets after the
   * title.
   */
  preview?: boolean;
}

function AttributeGroup({ items, type, preview = false }: AttributeGroupProps) {
  const { t } = useAppTranslation();
  // Each group decides this for itself, so a card with versions but no POBs shows only the
  // versions title.
  if (items.length === 0) return null;
  const { titleKey, icon, tone } = groups[type];
  // `slice` copes with shorter lists, so `shown.length < items.length` holds just when something
  // was cut off, and never in the full view.
  const shown = preview ? items.slice(0, PREVIEW_COUNT) : items;

  return (
    <YStack gap="1-5">
      <XStack gap="2">
        <SizableText size="2" fontWeight="600" color="textMuted" textTransform="uppercase">
          {preview ? t(titleKey) : `${t(titleKey)} (${items.length})`}
        </SizableText>
        {preview ? (
          <SizableText size="2" color="textSubtle">
            {items.length}
          </SizableText>
        ) : null}
      </XStack>
      <XStack flexWrap="wrap" gap="1-5">
        {shown.map(({ id, name }) => (
          <Badge key={id} label={name} icon={icon} tone={tone} maxW={preview ? PREVIEW_CHIP_WIDTH : '100%'} />
        ))}
        {shown.length < items.length ? <Badge label={`+${items.length - shown.length}`} /> : null}
      </XStack>
    </YStack>
  );
}

/** The first POBs and versions of a card; a press shows them all. */
export function PhotocardAttributes({ photocard }: { photocard: Photocard }) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const [isOpen, setIsOpen] = useState(false);
  const { pobs, versions } = getAttributes(photocard);
  // Must stay below the hooks, which have to run in the same order on every render. Without it an
  // empty panel would still offer to open an empty sheet.
  if (pobs.length === 0 && versions.length === 0) return null;
  const title = t('photocard.attributes.title');

  return (
    <>
      <DetailPanel position="relative" gap="3" p="4" pt="3">
        <XStack items="center" gap="0-5">
          <SizableText flex={1} size="4" fontWeight="700" text="left" numberOfLines={1}>
            {title}
          </SizableText>
          <SizableText size="3" fontWeight="600" color="primary">
            {t('photocard.attributes.viewAll')}
          </SizableText>
          <ChevronRight size={16} color={theme.primary.val} />
        </XStack>
        <AttributeGroup items={pobs} type="pob" preview />
        <AttributeGroup items={versions} type="version" preview />
        {/* Over the chips, not around them: a button's name would hide them from a screen reader. */}
        <BareButton
          aria-label={t('photocard.attributes.open')}
          position="absolute"
          t={0}
          r={0}
          b={0}
          l={0}
          rounded="3"
          bg="transparent press:shadowColor"
          outlineOffset={-2}
          onPress={() => setIsOpen(true)}
        />
      </DetailPanel>
      <AppSheet open={isOpen} onOpenChange={setIsOpen} label={title} heightPercent={62} showTitle>
        <Note mt="-3">{t('photocard.attributes.subtitle')}</Note>
        <InteractiveSheetScrollView>
          <YStack gap="4">
            <AttributeGroup items={pobs} type="pob" />
            <AttributeGroup items={versions} type="version" />
          </YStack>
        </InteractiveSheetScrollView>
      </AppSheet>
    </>
  );
}
