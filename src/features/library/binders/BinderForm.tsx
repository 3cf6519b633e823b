/*
 * Draws the form that creates a binder or, when it is given one, changes its settings. What is
 * typed or picked gathers in `changes`, which lies over the binder or over the defaults to give
 * the values shown. The main button runs `send` through the guarded action, and `send` calls one
 * of two mutations, handing it `onSuccess`. The grid format has a state of its own, because it is
 * offered and sent only when a binder is created.
 */
import { type ReactNode, useState } from 'react';
import { SizableText, YStack } from 'tamagui';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { Binder } from '@/domain/records/binders';
import { AppInput } from '@/ui/forms/AppInput';
import { BareButton } from '@/ui/forms/BareButton';
import { CheckBox } from '@/ui/forms/CheckBox';
import { FieldLabel } from '@/ui/forms/FieldLabel';
import { FormAlert } from '@/ui/forms/FormAlert';
import { MainButton } from '@/ui/forms/MainButton';
import { useGuardedAction } from '@/ui/forms/useGuardedAction';
import { InteractiveSheetScrollView } from '@/ui/sheet/InteractiveSheetScrollView';
import { BINDER_FORMATS, type BinderFormat, BinderFormatField } from './BinderFormatField';
import { COVER_COLORS, CoverColorField } from './CoverColorField';
import { type BinderSettings, useCreateBinder, useUpdateBinder } from './mutations';

/**
 * Counts the text as typed, before `send` trims it, so spaces at either end use it up too.
 */
const MAX_NAME_LENGTH = 64;

/**
 * What the fields start with when there is no binder. The empty name keeps the button disabled
 * until something is typed.
 */
const NEW_BINDER = { name: '', coverColor: COVER_COLORS[0], isPhysical: false };

interface BinderFormProps {
  /** The binder whose settings are changed; without it, the form creates one. */
  binder?: Binder;
  onSuccess?: () => void;
}

/** The content of a `BinderFormSheet`. */
export function BinderForm({ binder, onSuccess }: BinderFormProps) {
  const { t } = useAppTranslation();
  const [format, setFormat] = useState<BinderFormat>(BINDER_FORMATS[0]);
  // Only these are sent: the rest may have been changed on another device.
  const [changes, setChanges] = useState<BinderSettings>({});
  // The later spread wins: what was changed here, then the binder's own value, then the default. A
  // name "A" that has been cleared gives '' and not "A" again, because the change is there even
  // when it is empty.
  const { name, coverColor, isPhysical } = { ...NEW_BINDER, ...binder, ...changes };
  // Builds on the latest state, so that two changes before the next drawing both count.
  const change = (settings: BinderSettings) => setChanges((now) => ({ ...now, ...settings }));

  // Both hooks run on every drawing, as hooks must; which of the two is used depends on `binder`.
  const create = useCreateBinder();
  const update = useUpdateBinder();
  const { isError } = binder ? update : create;
  // A name of spaces alone counts as none, since the trim in `send` would leave nothing of it.
  const hasName = name.trim() !== '';
  const submitLabel = binder ? t('save') : t('binder.createButton');

  const send = () => {
    if (binder) {
      // Only a typed name is trimmed. If just the colour was picked, `changes` holds only
      // `coverColor` and `name` comes out undefined, not as the name that was loaded.
      const settings = { ...changes, name: changes.name?.trim() };
      return update.mutateAsync({ binderId: binder.id, ...settings }, { onSuccess });
    }
    const { gridRows, gridCols } = format;
    // Here the merged values are sent, so a field that nobody touched goes out with its default.
    return create.mutateAsync({ name: name.trim(), isPhysical, coverColor, gridRows, gridCols }, { onSuccess });
  };
  // `send` returns the promise of its mutation; without that, the guard would have nothing to wait
  // for.
  const { run: submit, isBusy } = useGuardedAction(send, { once: true });

  return (
    <>
      <InteractiveSheetScrollView bounces={false} showsVerticalScrollIndicator={false}>
        <YStack gap="3" pb="1">
          <Field label={t('binder.nameLabel')}>
            <AppInput
              aria-label={t('binder.nameLabel')}
              placeholder={t('binder.namePlaceholder')}
              value={name}
              onChangeText={(typed) => change({ name: typed })}
              maxLength={MAX_NAME_LENGTH}
              autoFocus={!binder}
            />
          </Field>
          {binder ? null : (
            <Field label={t('binder.formatLabel')}>
              <BinderFormatField value={format} onChange={setFormat} disabled={isBusy} />
            </Field>
          )}
          <Field label={t('binder.colorLabel')}>
            <CoverColorField value={coverColor} onChange={(color) => change({ coverColor: color })} />
          </Field>
          <PhysicalBinderField
            value={isPhysical}
            onChange={(isAtHome) => change({ isPhysical: isAtHome })}
            disabled={isBusy}
          />
        </YStack>
      </InteractiveSheetScrollView>
      <MainButton disabled={!hasName} isBusy={isBusy} onPress={handleAsyncAction(submit, 'BinderForm.handleSubmit')}>
        {submitLabel}
      </MainButton>
      {isError ? (
        <FormAlert text="center">{binder ? t('binder.settingsSaveError') : t('binder.createError')}</FormAlert>
      ) : null}
    </>
  );
}

function Field({ label, children }: { label: string; children: ReactNode }) {
  return (
    <YStack gap="1-5">
      <FieldLabel>{label}</FieldLabel>
      {children}
    </YStack>
  );
}

interface PhysicalBinderFieldProps {
  value: boolean;
  onChange: (isPhysical: boolean) => void;
  disabled: boolean;
}

/**
 * The whole row is the checkbox: the button carries the role and the state, and the box inside
 * only draws `value`. A press reports the opposite of `value`, and the tick changes once the form
 * has passed the new value back.
 */
function PhysicalBinderField({ value, onChange, disabled }: PhysicalBinderFieldProps) {
  const { t } = useAppTranslation();
  const label = t('binder.physical.label');
  const subtitle = t('binder.physical.subtitle');
  return (
    <BareButton
      role="checkbox"
      aria-label={`${label}. ${subtitle} `}
      aria-checked={value}
      aria-disabled={disabled}
      disabled={disabled}
      minH={44}
      gap="3"
      rounded="3"
      onPress={() => onChange(!value)}
    >
      <YStack flex={1}>
        <SizableText size="4" lineHeight="20px" fontWeight="600" text="left">
          {`${label} `}
        </SizableText>
        <SizableText size="2" lineHeight="16px" color="textMuted" text="left">
          {subtitle}
        </SizableText>
      </YStack>
      <CheckBox isChecked={value} size={24} />
    </BareButton>
  );
}
