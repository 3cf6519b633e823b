/*
 * Draws the inputs of the profile form as controlled fields: each shows its text from `values` and
 * reports an edit through `onChange` with the field's name. The texts belong to the parent, and
 * only the country picker keeps state here, namely whether it is open and what is searched for.
 * Name, bio and handles share their wiring through `input`, while the country is chosen from a
 * sheet and reported as a code.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { type ReactNode, useState } from 'react';
import { SizableText, useTheme, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { CountryFlag } from '@/ui/country/CountryFlag';
import { CountryPickerSheet } from '@/ui/country/CountryPickerSheet';
import { AppInput } from '@/ui/forms/AppInput';
import { AppTextArea } from '@/ui/forms/AppTextArea';
import { BareButton } from '@/ui/forms/BareButton';
import { FieldLabel } from '@/ui/forms/FieldLabel';
import { formControlStyle } from '@/ui/forms/formControlStyle';
import type { ProfileField, ProfileValues } from './draft';

interface ProfileFieldsProps {
  values: ProfileValues;
  /** Until then only the name is known, and the others, which look empty, take no input. */
  isLoaded: boolean;
  /**
   * Locks the country alone. The texts can be typed in during a save, so the parent must cope with
   * edits that arrive while one runs.
   */
  isSaving: boolean;
  onChange: (field: ProfileField, text: string) => void;
}

/**
 * `as const` keeps the exact names, which `input` and the translation keys need; plain strings
 * would not pass as fields.
 */
const HANDLES = ['twitter', 'instagram', 'discord'] as const;

/** Name, bio, handles and country. How long a handle may be is for the service to say. */
export function ProfileFields({ values, isLoaded, isSaving, onChange }: ProfileFieldsProps) {
  const { t } = useAppTranslation();
  // The country is left out because it is picked and not typed. The spread gives each control its
  // own spoken label, as the visible one is hidden from screen readers.
  const input = (field: Exclude<ProfileField, 'country'>) => ({
    'aria-label': t(`settings.account.profile.${field}`),
    placeholder: t(`settings.account.profile.${field}Placeholder`),
    value: values[field],
    // The text goes on exactly as typed, spaces included; trimming here would swallow the space
    // between two words while the user types.
    onChangeText: (text: string) => onChange(field, text),
  });

  return (
    <>
      <Labelled field="displayUsername">
        <AppInput {...input('displayUsername')} autoCorrect={false} maxLength={50} />
      </Labelled>
      <Labelled field="bio">
        <AppTextArea
          {...input('bio')}
          disabled={!isLoaded}
          rows={4}
          minH={108}
          textAlignVertical="top"
          maxLength={500}
        />
      </Labelled>
      {HANDLES.map((field) => (
        <Labelled key={field} field={field}>
          <AppInput {...input(field)} disabled={!isLoaded} autoCapitalize="none" autoCorrect={false} />
        </Labelled>
      ))}
      <Labelled field="country">
        <CountryField
          code={values.country}
          disabled={!isLoaded || isSaving}
          onChange={(code) => onChange('country', code)}
        />
      </Labelled>
    </>
  );
}

/**
 * The label is hidden from screen readers because the control inside carries the same words and
 * they would be read twice. A new child must therefore bring its own `aria-label`.
 */
function Labelled({ field, children }: { field: ProfileField; children: ReactNode }) {
  const { t } = useAppTranslation();
  return (
    <YStack gap="1-5">
      <FieldLabel aria-hidden>{t(`settings.account.profile.${field}`)}</FieldLabel>
      {children}
    </YStack>
  );
}

interface CountryFieldProps {
  /** The empty text for none. */
  code: string;
  disabled: boolean;
  onChange: (code: string) => void;
}

function CountryField({ code, disabled, onChange }: CountryFieldProps) {
  const { t } = useAppTranslation();
  // The icon takes a plain colour value, not a theme token, hence `.val`.
  const muted = useTheme().textMuted.val;
  const [isOpen, setIsOpen] = useState(false);
  const [search, setSearch] = useState('');
  // With no country the name is the placeholder and the code adds nothing, so the button's spoken
  // label would end in a space; that is why it is trimmed.
  const name = code ? t(`countries.${code}`, code) : t('settings.account.profile.countryPlaceholder');

  // The search is cleared on opening, which covers both ways of closing: a choice and a dismissal.
  const open = () => {
    setSearch('');
    setIsOpen(true);
  };
  // `isOpen` is what holds the sheet open, so a choice has to reset it as well as report the code.
  const choose = (chosen: string) => {
    onChange(chosen);
    setIsOpen(false);
  };

  return (
    <>
      <BareButton
        {...formControlStyle}
        aria-label={`${t('settings.account.profile.country')}, ${name} ${code}`.trim()}
        gap="3"
        disabled={disabled}
        onPress={open}
      >
        {code ? <CountryFlag countryCode={code} accessibilityLabel="" /> : null}
        <SizableText flex={1} size="5" lineHeight="22px" text="left" color={code ? 'color' : 'textPlaceholder'}>
          {`${name} `}
          <SizableText size="3" color="textMuted">
            {code}
          </SizableText>
        </SizableText>
        <ChevronDown size={20} color={muted} />
      </BareButton>
      <CountryPickerSheet
        open={isOpen}
        onOpenChange={setIsOpen}
        selectedCountry={code}
        search={search}
        onSearchChange={setSearch}
        onSelect={choose}
      />
    </>
  );
}
