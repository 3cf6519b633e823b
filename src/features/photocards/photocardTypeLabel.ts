import type { TFunction } from 'i18next';
import { formatDisplayLabel } from '@/ui/entity/displayLabel';

/** How a photocard was given out, in the collector's language. A code without a translation is shown as words. */
export const getPhotocardTypeLabel = (t: TFunction, type: string): string =>
  t(`photocard.types.${type}`, { defaultValue: formatDisplayLabel(type) });
