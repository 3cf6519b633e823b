/*
 * Runs the real catalogue, plural rules and text format against small mocked tables. English is
 * there at import; other languages pass through the mocked `loadLanguage`, which waits for an
 * entry in `mockDelays` and throws when `mockTexts` has none. The tests share one catalogue, so
 * tables once loaded stay in it and only the current language is reset.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import type { AppLanguage, LanguageTexts } from '@/locales/types';
import { i18n, setAppLanguage } from './i18n';
import { useAppTranslation } from './useAppTranslation';

const mockPolish = { cards: { count: '{{count}} kart', count_one: '{{count}} karta', count_few: '{{count}} karty' } };
const mockTexts: Partial<Record<AppLanguage, LanguageTexts['common']>> = {
  de: { hello: 'Hallo {{name}}', nested: 'Erst $t(hello), dann {{name}}' },
  fr: { cards: { count: '{{count}} cartes', count_one: '{{count}} carte' } },
  pl: mockPolish,
};
const mockDelays: Partial<Record<AppLanguage, Promise<void>>> = {};

jest.mock('@/locales/resources', () => ({
  resources: {
    en: {
      common: {
        hello: 'Hello {{name}}',
        onlyEnglish: 'Refers to $t(word)',
        word: 'this',
        cards: { count: '{{count}} cards', count_one: '{{count}} card' },
      },
      modal: {},
      toast: { saved: 'Saved' },
    },
  },
}));
// Jest lifts this call above the constants, so they are read inside the function, once a test
// runs. Their `mock` prefix is what lets the factory refer to them.
jest.mock('@/locales/load', () => ({
  loadLanguage: async (language: AppLanguage) => {
    await mockDelays[language];
    const common = mockTexts[language];
    if (!common) throw new Error('Not connected');
    return { common, modal: {}, toast: {} };
  },
}));

beforeEach(() => setAppLanguage('en'));

// Polish 22 ends in 2 and is no teen, so it takes `count_few`; 13 ends in 3 but lies within 12 to
// 14 and falls to `count`. German has no cards here, so the English text is chosen by the English
// rule.
test.each([
  ['en', 1, '1 card'],
  ['en', 0, '0 cards'],
  ['fr', 0, '0 carte'],
  ['fr', 2, '2 cartes'],
  ['pl', 1, '1 karta'],
  ['pl', 22, '22 karty'],
  ['pl', 13, '13 kart'],
  ['pl', 5, '5 kart'],
  ['de', 1, '1 card'],
])('in %s, %i cards read "%s"', async (language, count, text) => {
  await setAppLanguage(language);
  expect(i18n.t('cards.count', { count })).toBe(text);
});

test('inserted values show as they are', async () => {
  await setAppLanguage('de');
  // Values go in after references and through a replacer function, so neither `$t(word)` nor `$&`
  // in a name is acted on.
  expect(i18n.t('hello', { name: '<$t(word)> & {{name}} $&' })).toBe('Hallo <$t(word)> & {{name}} $&');
  expect(i18n.t('nested', { name: '$t(hello)' })).toBe('Erst Hallo $t(hello), dann $t(hello)');
  expect(i18n.t('badges.unknown.name', { defaultValue: '$t(word)' })).toBe('$t(word)');
});

test('a text that a language lacks is English, one that no language holds is the default or the key', async () => {
  await setAppLanguage('de');
  expect(i18n.t('onlyEnglish')).toBe('Refers to this');
  expect(i18n.t('toast:saved')).toBe('Saved');
  expect(i18n.t('missing', 'For {{name}}', { name: 'Ann' })).toBe('For Ann');
  expect(i18n.t('cards', 'Cards')).toBe('Cards'); // a group, not a text
  expect(i18n.t('missing')).toBe('missing');
});

function Greeting() {
  const { t } = useAppTranslation();
  return <Text>{t('hello', { name: 'Ann' })}</Text>;
}

test('mounted screens show the new language when the switch resolves; one that fails changes nothing', async () => {
  await render(<Greeting />);
  await act(() => setAppLanguage('de-AT'));
  expect(screen.getByText('Hallo Ann')).toBeTruthy();

  // `ko` has no table, so the load throws before `changeLanguage` is reached.
  await expect(setAppLanguage('ko')).rejects.toThrow('Not connected');
  expect(i18n.language).toBe('de');
});

test('of two switches the later one wins, even when its texts arrive first', async () => {
  const arrival = Promise.withResolvers<void>();
  mockDelays.es = arrival.promise;
  mockTexts.es = {};
  const slow = setAppLanguage('es');
  await setAppLanguage('fr');
  // By now `fr` is the requested language: the `es` texts are stored but not switched to.
  arrival.resolve();
  await slow;
  expect(i18n.language).toBe('fr');
});
