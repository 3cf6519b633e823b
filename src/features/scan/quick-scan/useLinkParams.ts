import { useRoute } from 'expo-router';

/** The route's parameters, decoded once: `useLocalSearchParams` decodes twice, and file addresses contain "%". */
export function useLinkParams<Name extends string>(): Partial<Record<Name, string>> {
  const entries = Object.entries(useRoute().params ?? {});
  const texts = entries.filter(([, value]) => typeof value === 'string' && value !== '');
  return Object.fromEntries(texts) as Partial<Record<Name, string>>;
}
