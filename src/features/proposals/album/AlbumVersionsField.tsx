/*
 * Edits an album's versions in one of two shapes, chosen by the type of `versions`: a string gets
 * one field of lines, an array gets a row per version. The component holds no state of its own; an
 * edit hands a whole new value of the same shape to `onChange`.
 */
import Plus from 'lucide-react-native/icons/plus';
import { XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { randomId } from '@/platform/random';
import { ignoreDoubleTap } from '@/platform/second-tap';
import { AppInput } from '@/ui/forms/AppInput';
import { Button } from '@/ui/forms/Button';
import { LinesField } from '../frame/fields/LinesField';
import { ProposalField } from '../frame/fields/ProposalField';
import type { AlbumDetails } from './albumProposal';

interface AlbumVersionsFieldProps {
  versions: AlbumDetails['versions'];
  onChange: (versions: AlbumDetails['versions']) => void;
}

export function AlbumVersionsField({ versions, onChange }: AlbumVersionsFieldProps) {
  const { t } = useAppTranslation();
  const label = t('scan.albumVersions');
  // This early return leaves `versions` as an array of rows for the handlers below.
  if (typeof versions === 'string') {
    const placeholder = t('scan.albumVersionsPlaceholder');
    return (
      <LinesField label={label} placeholder={placeholder} maxLength={7000} value={versions} onChangeText={onChange} />
    );
  }

  // Rows are found by `key`, not by position or name, so two versions with the same name stay
  // apart. The copy keeps the row's `id`.
  const rename = (key: string, version: string) =>
    onChange(versions.map((row) => (row.key === key ? { ...row, version } : row)));
  const remove = (key: string) => {
    // The next version moves under the finger.
    ignoreDoubleTap();
    onChange(versions.filter((row) => row.key !== key));
  };
  // A new row has no id that could serve as its key, so it gets a random one. If it is left blank,
  // `listVersions` drops it from the request.
  const add = () => onChange([...versions, { key: randomId(12), id: null, version: '' }]);

  return (
    <ProposalField label={label} optional>
      <YStack gap="2">
        {versions.map(({ key, version }, index) => (
          <XStack key={key} items="center" gap="2">
            <AppInput
              flex={1}
              minW={0}
              aria-label={`${label} ${index + 1}`}
              placeholder={t('scan.albumVersionPlaceholder')}
              maxLength={128}
              value={version}
              onChangeText={(text) => rename(key, text)}
            />
            <Button variant="outlined" onPress={() => remove(key)}>
              {t('common.remove')}
            </Button>
          </XStack>
        ))}
        <Button variant="outlined" icon={Plus} onPress={add}>
          {t('scan.addAlbumVersion')}
        </Button>
      </YStack>
    </ProposalField>
  );
}
