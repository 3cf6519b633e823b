/*
 * Shows the binder form without a binder, so that it creates one, in a sheet that closes on
 * success.
 */
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { BinderForm } from './BinderForm';
import { BinderFormSheet } from './BinderFormSheet';

export function CreateBinderPage() {
  const { t } = useAppTranslation();
  return (
    <BinderFormSheet title={t('binder.createTitle')}>{(close) => <BinderForm onSuccess={close} />}</BinderFormSheet>
  );
}
