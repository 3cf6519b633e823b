import type { Badge, BadgeCategory } from '@/domain/records/badges';

/** `thresholds` are by the label of their tier, the lowest first. */
const badge = <Code extends string>(code: Code, category: BadgeCategory, thresholds: Record<string, number>) => ({
  code,
  category,
  tiers: Object.entries(thresholds).map(([label, threshold], index) => ({ level: index + 1, label, threshold })),
});

export const badges = [
  badge('pioneer', 'special', { legend: 1 }),
  badge('founding_supporter', 'special', { legend: 1 }),
  badge('daily_stan', 'activity', { week: 7, month: 30, season: 90, year: 365, two_years: 730, immortal_streak: 1000 }),
  badge('archivist', 'collection', {
    rookie: 10,
    collector: 50,
    curator: 100,
    museum: 250,
    archive_master: 500,
    grand_archivist: 1000,
    living_library: 2500,
    infinite_archive: 5000,
    card_singularity: 10_000,
  }),
  badge('bias_worshipper', 'collection', {
    fan: 10,
    stan: 25,
    ultimate_stan: 50,
    devotee: 100,
    legend: 250,
    deity: 500,
  }),
  badge('contributor', 'contribution', { helper: 1, supplier: 10, provider: 50, archangel: 200, omniscient: 1000 }),
  badge('multistan', 'collection', {
    explorer: 3,
    universal: 5,
    diplomat: 10,
    ambassador: 15,
    constellation: 25,
    omnistan: 50,
  }),
  badge('veteran', 'activity', {
    resident: 30,
    veteran: 180,
    senior: 365,
    elder: 730,
    ancient: 1095,
    relic: 1825,
    timeless: 3650,
  }),
  badge('time_traveler', 'collection', { time_traveler: 1 }),
  badge('trustworthy', 'contribution', {
    verified_source: 5,
    reliable_source: 15,
    trusted_curator: 50,
    gold_standard: 100,
    flawless_record: 250,
  }),
  // The games have no labels of their own: they borrow those that the app can translate.
  badge('game_player', 'activity', { rookie: 1, resident: 10, veteran: 50, legend: 200 }),
  badge('game_perfection', 'activity', { rookie: 1, gold_standard: 5, flawless_record: 25 }),
  badge('game_play_streak', 'activity', { rookie: 3, week: 7, month: 30, season: 90 }),
  badge('guess_album_player', 'activity', { rookie: 1, collector: 10, curator: 50 }),
  badge('chronology_player', 'activity', { rookie: 1, explorer: 10, time_traveler: 50 }),
] satisfies Badge[];

export type BadgeCode = (typeof badges)[number]['code'];

/** 0 below the first threshold. */
export const tierFor = ({ tiers }: Badge, progress: number): number =>
  tiers.findLast(({ threshold }) => threshold <= progress)?.level ?? 0;
