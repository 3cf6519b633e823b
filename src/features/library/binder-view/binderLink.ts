import type { PhysicalBinderTarget } from '../locations/destination';

type BinderLink = { binderId: string; target?: PhysicalBinderTarget };

const isFilled = (value: unknown): value is string => typeof value === 'string' && value !== '';

/** Reads the link to a binder. Null when it names no binder, or a location that is incomplete or can't be. */
export function parseBinderLink(params: Readonly<Record<string, unknown>>): BinderLink | null {
  const { binderId, pageId, slotIndex: slotText, photocardId } = params;
  if (!isFilled(binderId)) return null;
  if ([pageId, slotText, photocardId].every((value) => value === undefined)) return { binderId };

  const slotIndex = typeof slotText === 'string' ? Number(slotText) : Number.NaN;
  if (!isFilled(pageId) || !isFilled(photocardId) || !Number.isInteger(slotIndex) || slotIndex < 0) return null;
  return { binderId, target: { binderId, pageId, slotIndex, photocardId } };
}
