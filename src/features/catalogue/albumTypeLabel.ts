import type { TFunction } from 'i18next';
import { formatDisplayLabel } from '@/ui/entity/displayLabel';

/** An album's type in the collector's language. A code without a translation is shown as words. */
export const getAlbumTypeLabel = (t: TFunction, type: string): string =>
  t(`album.types.${type.toLowerCase()}`, { defaultValue: formatDisplayLabel(type) });
