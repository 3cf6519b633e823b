import type { TFunction } from 'i18next';
import { formatDisplayLabel } from '@/ui/entity/displayLabel';

/** A member's positions in the collector's language. They are free texts: one without a translation is shown as words. */
export const getPositionsLabel = (t: TFunction, positions: readonly string[] = []): string =>
  positions
    .map((position) => {
      const code = position.toLowerCase().replace(/\s+/g, '_');
      return t(`member.positions.${code}`, { defaultValue: formatDisplayLabel(position) });
    })
    .join(', ');
