type UpcomingScreen = {
  /** Left out where the header says it already. */
  titleKey?: string;
  /** What the screen will be good for. */
  aboutKey?: string;
};

/** What the screens still to come say of themselves, by route name. A screen leaves this list when it is built. */
export const upcomingScreens: Record<string, UpcomingScreen> = {
  index: { titleKey: 'home', aboutKey: 'welcomeScreen.slides.1.description' },
  games: { titleKey: 'games.title', aboutKey: 'games.subtitle' },
  'daily-challenge': { titleKey: 'dailyChallenge.title', aboutKey: 'dailyChallenge.home.detail' },
  'photocards/[initialPhotocardId]/edit-proposal': { titleKey: 'scan.editProposalTitle' },
  'profiles/[userId]/follows': { titleKey: 'profile.following' },
  'scan/catalogue-proposal': { titleKey: 'scan.proposeCatalogue', aboutKey: 'scan.proposeCatalogueEntry' },
  'scan/proposals': { titleKey: 'scan.myProposals', aboutKey: 'scan.myProposalsSubtitle' },
  'settings/account/profile': { aboutKey: 'settings.account.profile.subtitle' },
  'settings/account/username': { aboutKey: 'settings.account.username.subtitle' },
  'settings/account/password': { aboutKey: 'settings.account.password.subtitle' },
};
