/*
 * Draws a card for each photo of the batch, with fields for its members, versions and POBs. What a
 * field shows is worked out on every render from the form's shared values with the photo's own
 * overrides laid over them. A choice goes back through `setItemOverride` under the item's id, so
 * it changes that photo and leaves the shared values alone.
 */
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { joinNames } from '@/domain/joinNames';
import { MultiSelectField } from '@/ui/forms/MultiSelectField';
import { Heading } from '@/ui/text/Heading';
import { Note } from '@/ui/text/Note';
import { describeCatalogueFields, type ProposeCatalogueEntry } from '../form/catalogueFields';
import { BatchItemCard } from './BatchPhoto';
import type { ContributionItem } from './contributionItem';
import type { ContributionBatchForm } from './useContributionBatchForm';

interface ReviewStepProps {
  items: readonly ContributionItem[];
  form: ContributionBatchForm;
  onPropose: ProposeCatalogueEntry;
}

/** Lets each photo depart from the template in its members, versions and POBs. */
export function ReviewStep({ items, form, onPropose }: ReviewStepProps) {
  const { t } = useAppTranslation();
  const { formProps, overrides, setItemOverride } = form;
  const albumNames = joinNames(form.selectedAlbums);

  return (
    <YStack gap="3">
      <Heading level={2}>{t('scan.reviewBatch')}</Heading>
      {items.map((item, index) => {
        // The order of the spreads decides: a list in the override wins over the form's, also an
        // empty one. With `{ selectedMembers: [] }` the photo gets no members but still the form's
        // versions and POBs. An id without an override spreads `undefined`, which adds nothing.
        const { members, versions, pobs } = describeCatalogueFields(t, {
          ...formProps,
          ...overrides[item.id],
          onPropose,
        });
        return (
          <BatchItemCard
            key={item.id}
            photo={item}
            position={index + 1}
            details={<Note numberOfLines={2}>{albumNames}</Note>}
          >
            <MultiSelectField
              {...members}
              onSelect={(selectedMembers) => setItemOverride(item.id, { selectedMembers })}
            />
            <MultiSelectField
              {...versions}
              onSelect={(selectedVersions) => setItemOverride(item.id, { selectedVersions })}
            />
            <MultiSelectField
              {...pobs}
              proposeAction={undefined}
              onSelect={(selectedPobs) => setItemOverride(item.id, { selectedPobs })}
            />
          </BatchItemCard>
        );
      })}
    </YStack>
  );
}
