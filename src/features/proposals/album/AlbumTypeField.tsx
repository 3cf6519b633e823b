/*
 * Lets the collector choose an album type from the fetched options. The select stays disabled
 * until they have loaded; a paused request shows a waiting hint, and a failed one a retry button.
 */
import { XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { OptionSelect } from '@/ui/forms/OptionSelect';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { FormHint } from '../FormHint';
import { ProposalField } from '../frame/fields/ProposalField';
import { useAlbumTypeOptions } from './queries';

interface AlbumTypeFieldProps {
  value: string;
  /**
   * Absent for a new album. It stays the same while `value` follows the choice, so the old type
   * remains on offer after another is chosen.
   */
  storedType?: string;
  onChange: (type: string) => void;
}

/**
 * The raw `value` serves as the placeholder while there are no options to match it.
 */
export function AlbumTypeField({ value, storedType, onChange }: AlbumTypeFieldProps) {
  const { t } = useAppTranslation();
  const types = useAlbumTypeOptions(storedType);
  return (
    <ProposalField label={t('album.type')} required>
      <XStack>
        <OptionSelect
          ariaLabel={t('album.type')}
          value={value}
          options={types.data?.map(({ key, label }) => ({ value: key, label })) ?? []}
          placeholder={value || t('scan.albumTypePlaceholder')}
          disabled={!types.isSuccess}
          onChange={onChange}
        />
      </XStack>
      {types.isPaused && <FormHint>{t('scan.catalogueProposalWaitingForConnection')}</FormHint>}
      {types.isError && (
        <RetryButton variant="outlined" self="flex-start" disabled={types.isFetching} onRetry={types.refetch}>
          {t('retry')}
        </RetryButton>
      )}
    </ProposalField>
  );
}
