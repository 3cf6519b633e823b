import type { ComponentProps } from 'react';
// oxlint-disable-next-line no-restricted-imports -- the one place that gives it a name
import { Spinner } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';

/** A spinner that screen readers call "Loading". Give it `aria-hidden` where a text or a busy button says so already. */
export function AppSpinner(props: ComponentProps<typeof Spinner>) {
  const { t } = useAppTranslation();
  return <Spinner size="small" color="textMuted" aria-label={t('loading')} {...props} />;
}
