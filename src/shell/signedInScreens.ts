import type { Stack } from 'expo-router';
import type { ComponentProps } from 'react';

type ScreenOptions = Extract<ComponentProps<typeof Stack.Screen>['options'], object>;

interface TitledScreen {
  titleKey: string;
  presentation?: 'modal';
}

/**
 * The signed-in pages that carry a header, by route name, with the title each shows first: pages about one record
 * replace it by that record's name. A page that isn't listed draws its own top.
 */
export const titledScreens: Record<string, TitledScreen> = {
  'goals/index': { titleKey: 'goals.title' },
  'goals/[id]/matches': { titleKey: 'goals.viewMatches' },
  'goals/[id]/want': { titleKey: 'goals.addWanted' },
  'settings/index': { titleKey: 'settings.title' },
  'settings/sessions': { titleKey: 'settings.sessions' },
  'settings/icon': { titleKey: 'settings.appIcon' },
  'settings/offline': { titleKey: 'offline.hd.section' },
  'settings/notifications': { titleKey: 'settings.notifications' },
  'settings/trading': { titleKey: 'trading.settings.title' },
  'recent-additions': { titleKey: 'exploreTabs.recentAdditions' },
  'trading/requests/index': { titleKey: 'trading.views.requests' },
  'trading/requests/new': { titleKey: 'trading.composer.title', presentation: 'modal' },
  'trading/requests/[requestId]': { titleKey: 'trading.request.title' },
  'trading/safety': { titleKey: 'trading.safety.title', presentation: 'modal' },
  'settings/patch-notes': { titleKey: 'settings.patchNotes' },
  'settings/account/index': { titleKey: 'settings.account.title' },
  'settings/account/profile': { titleKey: 'settings.account.profile.title' },
  'settings/account/username': { titleKey: 'settings.account.username.title' },
  'settings/account/password': { titleKey: 'settings.account.password.title' },
  'photocards/[initialPhotocardId]/community/[status]': { titleKey: 'photocard.collectors' },
  activity: { titleKey: 'activity.title' },
  'artists/[publicId]': { titleKey: 'artist.title' },
  'members/[publicId]': { titleKey: 'member.title' },
  'labels/[publicId]': { titleKey: 'label.title' },
  'albums/[publicId]': { titleKey: 'album.title' },
  'profiles/[userId]/index': { titleKey: 'settings.account.sections.profile' },
  'profiles/[userId]/collection': { titleKey: 'collection.title' },
  'chat/index': { titleKey: 'chat.inbox' },
  'chat/[conversationId]': { titleKey: 'chat.conversation' },
  'feedback/index': { titleKey: 'feedback.title' },
  'feedback/new': { titleKey: 'feedback.newTicket' },
  'feedback/[ticketId]': { titleKey: 'feedback.ticketDetail' },
};

/** Their header waits, without a title, for the name that the page finds. */
export const selfTitledScreens = ['profiles/[userId]/follows', 'binders/[binderId]'];

/** They draw a sheet of their own over the page below, which stays visible. */
export const overlayScreens = ['binders/settings', 'binders/create'];

export const overlayOptions: ScreenOptions = {
  presentation: 'transparentModal',
  animation: 'none',
  contentStyle: { backgroundColor: 'transparent' },
};
