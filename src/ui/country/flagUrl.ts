import { FLAG_BASE_URL } from '@/core/config';

/** Gives the address of a country's flag picture, 40 pixels wide. */
export function getFlagUrl(countryCode: string): string {
  return `${FLAG_BASE_URL}/w40/${countryCode.toLowerCase()}.png`;
}
