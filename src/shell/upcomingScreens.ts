type UpcomingScreen = {
  /** Left out where the header says it already. */
  titleKey?: string;
  /** What the screen will be good for. */
  aboutKey?: string;
};

/** What the screens still to come say of themselves, by route name. A screen leaves this list when it is built. */
export const upcomingScreens: Record<string, UpcomingScreen> = {
  index: { titleKey: 'home', aboutKey: 'welcomeScreen.slides.1.description' },
  library: { titleKey: 'library', aboutKey: 'discovery.scenes.1.body' },
  explore: { titleKey: 'explore', aboutKey: 'discovery.scenes.0.body' },
  trading: { titleKey: 'trading.title', aboutKey: 'trading.setup.subtitle' },
  scan: { titleKey: 'scan.title', aboutKey: 'scan.subtitle' },
  games: { titleKey: 'games.title', aboutKey: 'games.subtitle' },
  search: { titleKey: 'common.search' },
  'search-catalog/[entity]': { titleKey: 'goals.searchResults' },
  'daily-challenge': { titleKey: 'dailyChallenge.title', aboutKey: 'dailyChallenge.home.detail' },
  'photocards/[initialPhotocardId]': { titleKey: 'album.photocards' },
  'photocards/[initialPhotocardId]/edit-proposal': { titleKey: 'scan.editProposalTitle' },
  'binders/[binderId]': { titleKey: 'discovery.binder', aboutKey: 'discovery.scenes.2.body' },
  'binders/create': { titleKey: 'binder.createTitle', aboutKey: 'discovery.scenes.2.body' },
  'binders/settings': { titleKey: 'binder.settings' },
  'goals/index': { aboutKey: 'discovery.goal.body' },
  'goals/[id]/want': { titleKey: 'goals.addWanted' },
  'profiles/[userId]/follows': { titleKey: 'profile.following' },
  'scan/catalogue-proposal': { titleKey: 'scan.proposeCatalogue', aboutKey: 'scan.proposeCatalogueEntry' },
  'scan/contribute': { titleKey: 'scan.contributeContent' },
  'scan/detail': { titleKey: 'scan.detail' },
  'scan/proposals': { titleKey: 'scan.myProposals', aboutKey: 'scan.myProposalsSubtitle' },
  'scan/propose': { titleKey: 'scan.proposeTitle' },
  'settings/account/profile': { aboutKey: 'settings.account.profile.subtitle' },
  'settings/account/username': { aboutKey: 'settings.account.username.subtitle' },
  'settings/account/password': { aboutKey: 'settings.account.password.subtitle' },
};
