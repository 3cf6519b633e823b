import type { Binder } from '@/domain/records/binders';
import type { BinderSettings } from './mutations';

/** What a save sends: the name, and of the rest only what was changed. */
export function getBinderFormSettings(
  binder: Pick<Binder, 'coverColor' | 'isPhysical'>,
  { name, coverColor, isPhysical }: Required<BinderSettings>,
): BinderSettings {
  return {
    name: name.trim(),
    ...(coverColor !== binder.coverColor && { coverColor }),
    ...(isPhysical !== (binder.isPhysical ?? false) && { isPhysical }),
  };
}
