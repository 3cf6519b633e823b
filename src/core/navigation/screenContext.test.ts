/*
 * Covers both ways to a screen context: from the path alone, through the table or the segments,
 * and from an entity whose name is known.
 */
import { createDynamicScreenContext, isManuallyTrackedScreenPath, resolveRouteScreenContext } from './screenContext';

test.each([
  ['', 'home', 'Home'],
  ['/goals/new', 'goal_new', 'New Goal'],
  ['/goals/g1', 'goal_detail', 'Goal'],
  ['/trading/requests/new', 'trading_request_new', 'New Trading Request'],
  ['/binders/settings', 'binder_detail', 'Binder'],
  ['/settings/', 'settings', 'Settings'],
  ['/chat/index', 'messages', 'Messages'],
  ['/trading/safety', 'trading_safety', 'Trading Safety'],
  ['/daily-challenge', 'daily_challenge', 'Daily Challenge'],
  ['/photocards/abc/edit-proposal', 'photocards_abc_edit_proposal', 'Photocards Abc Edit Proposal'],
  ['/chat/x/info', 'chat_x_info', 'Messages X Info'],
])('%j is the screen %s, "%s"', (path, screenKey, screenName) => {
  expect(resolveRouteScreenContext(path)).toMatchObject({ screenKey, screenName });
});

test("an entity's page carries the entity's name", () => {
  const page = { entityType: 'artist', entityId: 'a1', prefix: 'Artist', screenKey: 'artist_detail' } as const;
  // The padded name and the final slash show that both are trimmed.
  expect(createDynamicScreenContext({ ...page, entityName: '  Starlight Club  ', pathname: '/artists/a1/' })).toEqual({
    entityType: 'artist',
    entityId: 'a1',
    entityName: 'Starlight Club',
    pathname: '/artists/a1',
    screenKey: 'artist_detail',
    screenName: 'Artist: Starlight Club',
  });
  // A profile's subpages have table rows of their own, so they don't count as the profile page.
  expect(isManuallyTrackedScreenPath('/profiles/u1/index')).toBe(true);
  expect(isManuallyTrackedScreenPath('/profiles/u1/follows')).toBe(false);
});
