/*
 * Holds the people of the sample data as plain plans and writes nothing itself. `addCollectors`
 * makes a user, an account and a profile of each, `addCollections` deals as many cards as `owns`
 * says, and `addCommunity` turns `stans` into favourites and draws who follows whom. The traders
 * are appended to `collectors` with `owns` set to 0, so they go through the same steps but are
 * dealt no cards there. The place in the list counts, since the join date is worked out from it.
 */
import { Role } from '@/domain/roles';
import { stableId } from './stableId';

/**
 * One password for all sample accounts: `addCollectors` hashes it once and stores that hash in
 * each account, so a change here applies to all of them.
 */
export const SAMPLE_PASSWORD = 'photocards';

/**
 * The id follows from the username alone, so it can be had without a query. `addCollectors` writes
 * the users with its own copy of this formula; the two must change together, or ids from here
 * would name no user.
 */
export const userIdOf = (username: string) => stableId(`user:${username}`);

/**
 * A new entry in the middle of the list moves the join date of everyone after it by 40 days; at
 * the end it moves nobody.
 */
export type CollectorPlan = {
  /**
   * Has to be unique, since the ids of the user and the account are made from it, and the email
   * too. It also seeds the cards a collector is dealt, so a rename changes the collection.
   * `addCommunity` mentions some usernames directly, and those must be renamed there as well.
   */
  username: string;
  /**
   * Stored as both `name` and `displayUsername`. No id is made from it, so it can change without
   * breaking a reference.
   */
  name: string;
  /**
   * Several roles stand in one string, parted by commas. A value given here replaces the default
   * `user` instead of adding to it, which is why `sora` names the user role next to the
   * moderator's.
   */
  role?: string;
  /**
   * Falls back to `en` whatever the country: `tofu_trades` is from NL and still gets English.
   */
  language?: string;
  /**
   * Stored in the profile, whereas `language` belongs to the user.
   */
  country?: string;
  bio?: string;
  instagram?: string;
  /** The animal of the drawn avatar and its palette; without one the app shows an initial. */
  avatar?: string;
  /** Favourite groups, dearest first. */
  stans?: string[];
  /** How many cards are owned. */
  owns: number;
};

/** They follow `mina`, and own little but the cards that trading deals them. */
export const traders: Omit<CollectorPlan, 'owns'>[] = [
  { username: 'toploader_tom', name: 'Tom', country: 'AU', avatar: 'bear/ocean', stans: ['HEXA PIER'] },
  { username: 'holo_hana', name: 'Hana', country: 'CZ', avatar: 'cat/violet', stans: ['KORALIE'] },
  { username: 'penny-sleeve', name: 'Penny', country: 'NZ', avatar: 'rabbit/lemon', stans: ['SNOWGLOBE'] },
  { username: 'odette', name: 'Odette', country: 'BE', avatar: 'ghost/frost', stans: ['GLASS WHALE'] },
  { username: 'luckydraw_leo', name: 'Leo', country: 'AT', avatar: 'fox/ember', stans: ['HEXA PIER'] },
  { username: 'mochi_mail', name: 'mochi mail', country: 'SG', avatar: 'rabbit/rose', stans: ['Peach Compass'] },
  { username: 'saoirse', name: 'Saoirse', country: 'IE', stans: ['RADIO FERN'] },
  { username: 'ninepocket', name: 'nine pocket', country: 'DE', avatar: 'frog/forest', stans: ['GLASS WHALE'] },
  { username: 'washi_wanda', name: 'Wanda', country: 'CH', avatar: 'cat/candy', stans: ['Halo Orchard'] },
  { username: 'thiago', name: 'Thiago', country: 'BR', avatar: 'fox/meadow', stans: ['TANGERINE CLOUD'] },
  { username: 'fancall_fern', name: 'Fern', country: 'TH', avatar: 'frog/mint', stans: ['RADIO FERN'] },
  { username: 'ottoline', name: 'Ottoline', country: 'DK', stans: ['MIDNIGHT BAKERY'] },
  { username: 'bias-wrecked', name: 'bias wrecked', country: 'PH', avatar: 'ghost/coral', stans: ['Seven Sparrows'] },
  { username: 'priya', name: 'Priya', country: 'IN', avatar: 'bear/sunrise', stans: ['AURORA TAXI'] },
  { username: 'stampandseal', name: 'stamp and seal', country: 'FI', avatar: 'rabbit/sky', stans: ['KORALIE'] },
  { username: 'on_hiatus', name: 'on hiatus', country: 'NO', avatar: 'bear/dusk', stans: ['SNOWGLOBE'] },
  { username: 'quickflip', name: 'quickflip', country: 'US', stans: ['KORALIE'] },
  { username: 'too-good-deals', name: 'Too Good Deals', country: 'GB', avatar: 'fox/lemon', stans: ['GLASS WHALE'] },
  { username: 'pushy_pete', name: 'Pete', country: 'CA', stans: ['ONE MORE PIXEL'] },
];

/** The cast that all subjects share. The first ones joined first. */
export const collectors: CollectorPlan[] = [
  {
    username: 'mina',
    name: 'Mina',
    country: 'DE',
    bio: 'Eleven binders and counting. Always looking for Foxlight autumn cards.',
    instagram: 'mina.sleeves',
    avatar: 'cat/peach',
    stans: ['Foxlight', 'MARBLE SODA', 'NOVALUNE', 'Yeoul', 'SODA POP UNIT', 'Iden'],
    owns: 3200,
  },
  {
    username: 'jun',
    name: 'Jun',
    country: 'FR',
    bio: 'New here, be gentle.',
    avatar: 'bear/sky',
    stans: ['PAPER KITE CLUB'],
    owns: 12,
  },
  {
    username: 'sora',
    name: 'Sora',
    role: `${Role.User},${Role.Moderator}`,
    country: 'KR',
    bio: 'I look after the Blue Hour Music pages.',
    avatar: 'fox/lagoon',
    stans: ['KORALIE', 'GLASS WHALE'],
    owns: 240,
  },
  {
    username: 'tofu_trades',
    name: 'Tofu',
    country: 'NL',
    bio: 'Trades within the EU. Tracked post only.',
    avatar: 'rabbit/mint',
    stans: ['HEXA PIER', 'RADIO FERN'],
    owns: 180,
  },
  { username: 'binder-bea', name: 'Bea', country: 'ES', avatar: 'bear/rose', stans: ['Peach Compass'], owns: 310 },
  {
    username: 'pocapoca',
    name: 'poca poca',
    country: 'PL',
    bio: 'ot7 or nothing',
    avatar: 'frog/meadow',
    stans: ['NOVALUNE', 'Seven Sparrows'],
    owns: 95,
  },
  { username: 'linus', name: 'Linus', country: 'SE', avatar: 'fox/rust', stans: ['SNOWGLOBE'], owns: 44 },
  {
    username: 'yuna_sleeves',
    name: 'Yuna',
    country: 'KR',
    language: 'ko',
    avatar: 'cat/lilac',
    stans: ['AURORA TAXI', 'KORALIE'],
    owns: 260,
  },
  { username: 'matteo', name: 'Matteo', country: 'IT', language: 'it', stans: ['ONE MORE PIXEL'], owns: 27 },
  {
    username: 'coral-reefer',
    name: 'Coral Reefer',
    country: 'PT',
    language: 'pt',
    avatar: 'frog/coral',
    stans: ['KORALIE'],
    owns: 130,
  },
  {
    username: 'dewi',
    name: 'Dewi',
    country: 'ID',
    language: 'id',
    bio: 'Jakarta. Group orders every month.',
    avatar: 'rabbit/candy',
    stans: ['TANGERINE CLOUD', 'Halo Orchard'],
    owns: 205,
  },
  {
    username: 'camille',
    name: 'Camille',
    country: 'FR',
    language: 'fr',
    avatar: 'cat/frost',
    stans: ['GLASS WHALE'],
    owns: 61,
  },
  {
    username: 'ghost_of_pob',
    name: 'ghost of pob',
    country: 'GB',
    bio: 'Haunted by one lucky draw from 2022.',
    avatar: 'ghost/dusk',
    stans: ['MIDNIGHT BAKERY'],
    owns: 150,
  },
  {
    username: 'annika',
    name: 'Annika',
    country: 'DE',
    language: 'de',
    avatar: 'fox/sunset',
    stans: ['Foxlight'],
    owns: 88,
  },
  {
    username: 'sleevesandtea',
    name: 'sleeves and tea',
    country: 'IE',
    avatar: 'bear/forest',
    stans: ['RADIO FERN', 'Foxlight'],
    owns: 72,
  },
  { username: 'natsumi', name: 'Natsumi', country: 'JP', avatar: 'ghost/violet', stans: ['NOVALUNE'], owns: 340 },
  { username: 'wren', name: 'Wren', country: 'CA', stans: ['Seven Sparrows'], owns: 33 },
  {
    username: 'kacper_pc',
    name: 'Kacper',
    country: 'PL',
    language: 'pl',
    avatar: 'frog/lemon',
    stans: ['PAPER KITE CLUB', 'HEXA PIER'],
    owns: 57,
  },
  {
    username: 'lucia',
    name: 'Lucía',
    country: 'MX',
    language: 'es',
    avatar: 'rabbit/tangerine',
    stans: ['MARBLE SODA'],
    owns: 112,
  },
  { username: 'minji-binds', name: 'Minji', country: 'US', avatar: 'cat/midnight', stans: ['AURORA TAXI'], owns: 166 },
  ...traders.map((trader) => ({ ...trader, owns: 0 })),
];
