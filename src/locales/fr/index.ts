/*
 * Merges the French files into the three namespaces of `LanguageTexts`. The spreads are shallow:
 * if two files held the same top-level name, the later one would replace the earlier one's whole
 * group.
 */
import countries from '@/locales/countries/fr.json';
import type { LanguageTexts } from '@/locales/types';
import catalogue from './catalogue.json';
import community from './community.json';
import games from './games.json';
import general from './general.json';
import library from './library.json';
import messages from './messages.json';
import modal from './modal.json';
import scan from './scan.json';
import settings from './settings.json';
import toast from './toast.json';
import trading from './trading.json';
import welcome from './welcome.json';

export const texts: LanguageTexts = {
  common: {
    ...general,
    ...welcome,
    ...settings,
    ...catalogue,
    ...library,
    ...scan,
    ...trading,
    ...messages,
    ...community,
    ...games,
    countries,
  },
  modal,
  toast,
};
