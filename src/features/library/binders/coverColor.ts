import type { Binder } from '@/domain/records/binders';

/** Grey for a binder without a colour. */
export const getCoverColor = ({ coverColor }: Pick<Binder, 'coverColor'>): string => coverColor || '#6b7280';
