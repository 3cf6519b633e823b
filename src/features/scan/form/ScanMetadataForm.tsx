/*
 * Lays out the fields that describe a scanned card and reports changes through callbacks, keeping
 * no state of its own. The catalogue fields get their props from describeCatalogueFields, while
 * the image type, album order and keep-values switch are built here. Selections decide what is
 * rendered: an artist opens members and albums, an album opens versions. A change becomes visible
 * once the parent passes new props.
 */
import { SizableText, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { PhotocardType } from '@/domain/enums/photocards';
import { getPhotocardTypeLabel } from '@/features/photocards/photocardTypeLabel';
import { AppSwitch } from '@/ui/choices/AppSwitch';
import { Chip } from '@/ui/choices/Chip';
import { FormAlert } from '@/ui/forms/FormAlert';
import { MultiSelectField } from '@/ui/forms/MultiSelectField';
import { Heading } from '@/ui/text/Heading';
import { type CatalogueFieldInputs, describeCatalogueFields } from './catalogueFields';
import { type AlbumSortField, choosePhotocardType } from './formState';
import { VersoSection, type VersoSectionProps } from './verso/VersoSection';

export interface ScanMetadataFormProps extends CatalogueFieldInputs {
  title?: string;
  /**
   * Adds the image type to the catalogue's own callbacks, because that field is built in this form
   * and not by describeCatalogueFields.
   */
  onSelect: CatalogueFieldInputs['onSelect'] & { type: (type: PhotocardType) => void };
  onAlbumSortFieldChange: (field: AlbumSortField) => void;
  /** Without it, the switch is not shown. */
  keepValues?: { checked: boolean; onChange: (checked: boolean) => void };
  /**
   * Left out or empty, no alert is shown.
   */
  errorMessage?: string;
  versoProps: VersoSectionProps;
}

/**
 * A single choice made with a multi-select. The field reports the ticked options as a list, and
 * choosePhotocardType turns that list and the current type into the one type passed on.
 */
function ImageTypeField({ selectedPhotocardType, search, onSearchChange, onSelect }: ScanMetadataFormProps) {
  const { t } = useAppTranslation();
  const typeOptions = Object.values(PhotocardType).map((type) => ({ id: type, name: getPhotocardTypeLabel(t, type) }));
  // The values come from the full list and only the options are filtered, so a search does not
  // hide the current choice. The search ignores case and outer spaces: " Al " matches any label
  // that contains "al".
  return (
    <MultiSelectField
      label={t('scan.imageType')}
      placeholder={t('scan.imageTypePlaceholder')}
      values={typeOptions.filter(({ id }) => id === selectedPhotocardType)}
      options={typeOptions.filter(({ name }) =>
        name.toLowerCase().includes(search.photocardTypeSearch.trim().toLowerCase()),
      )}
      isLoading={false}
      searchValue={search.photocardTypeSearch}
      onSearchChange={onSearchChange.photocardType}
      onSelect={(ticked) => onSelect.type(choosePhotocardType(ticked, selectedPhotocardType))}
    />
  );
}

/**
 * Two chips acting as one radio group. Which one is selected follows from the prop, so a press
 * shows only after the parent has taken the new field over.
 */
function AlbumSortToggle({
  albumSortField,
  onAlbumSortFieldChange,
}: Pick<ScanMetadataFormProps, 'albumSortField' | 'onAlbumSortFieldChange'>) {
  const { t } = useAppTranslation();
  const choice = (field: AlbumSortField, label: string) => (
    <Chip
      role="radio"
      label={label}
      selected={field === albumSortField}
      onPress={() => onAlbumSortFieldChange(field)}
    />
  );
  return (
    <XStack role="radiogroup" aria-label={t('scan.albumSort')} items="center" gap="2">
      <SizableText flex={1} size="3" lineHeight="18px" color="textMuted">
        {t('scan.albumSort')}
      </SizableText>
      {choice('name', t('scan.albumSortName'))}
      {choice('releaseDate', t('scan.albumSortReleaseDate'))}
    </XStack>
  );
}

/**
 * Takes the props without undefined, so the form must check keepValues before rendering it. The
 * switch repeats the title as its label because the visible text is a separate element.
 */
function KeepValuesToggle({ checked, onChange }: NonNullable<ScanMetadataFormProps['keepValues']>) {
  const { t } = useAppTranslation();
  return (
    <XStack items="center" gap="3" p="3" rounded={12} borderWidth={1} borderColor="borderMuted">
      <YStack flex={1} minW={0} gap="0-5">
        <SizableText size="4" lineHeight="20px" fontWeight="500">
          {t('scan.keepValues')}
        </SizableText>
        <SizableText size="2" lineHeight="18px" color="textMuted">
          {t('scan.keepValuesHint')}
        </SizableText>
      </YStack>
      <AppSwitch ariaLabel={t('scan.keepValues')} checked={checked} onCheckedChange={onChange} />
    </XStack>
  );
}

/** Where a collector says what a card is. The screen holds all values and lists; a field shows once it has options. */
export function ScanMetadataForm(props: ScanMetadataFormProps) {
  const { t } = useAppTranslation();
  const { title, selectedArtists, selectedAlbums, keepValues, errorMessage, versoProps } = props;
  // Gets the whole props object, since the form's props extend the inputs that the catalogue
  // fields need.
  const fields = describeCatalogueFields(t, props);

  // The conditions compare lengths with 0 or end in null on purpose: a bare 0 or empty string
  // would become a child of the stack, and React Native accepts text only inside a text element.
  // Versions depend on the albums alone, so they stay for as long as an album is selected, even
  // without an artist.
  return (
    <YStack gap="4">
      {title ? <Heading level={2}>{title}</Heading> : null}
      <ImageTypeField {...props} />
      <MultiSelectField {...fields.artists} />
      {selectedArtists.length > 0 && (
        <>
          <MultiSelectField {...fields.members} />
          <YStack>
            <AlbumSortToggle {...props} />
            <MultiSelectField {...fields.albums} />
          </YStack>
        </>
      )}
      {selectedAlbums.length > 0 && <MultiSelectField {...fields.versions} />}
      <MultiSelectField {...fields.pobs} />
      <VersoSection {...versoProps} />
      {keepValues ? <KeepValuesToggle {...keepValues} /> : null}
      {errorMessage ? <FormAlert>{errorMessage}</FormAlert> : null}
    </YStack>
  );
}
