/*
 * Hands the Italian files to `assembleTexts`, which merges all but `modal` and `toast` into
 * `common`. For a top-level name in two files the later one listed wins, and `countries` is put in
 * last.
 */
import { assembleTexts } from '@/locales/assembleTexts';
import countries from '@/locales/countries/it.json';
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

export const texts = assembleTexts({
  general,
  welcome,
  settings,
  catalogue,
  library,
  scan,
  trading,
  messages,
  community,
  games,
  countries,
  modal,
  toast,
});
