import { routes } from '@/core/navigation/routes';

/*
 * The way of a new account: username, artists, home. An old account that signs in goes home at once.
 */

/** Where Google and Apple lead back to, by the names that the session client gives the two paths. */
export const getAuthCallbackRoutes = () => ({
  callbackURL: routes.home(),
  newUserCallbackURL: routes.usernameSetup({ newAccount: true }),
});

/** Where a visit belongs that came to the username set-up without a new account. */
export const getSessionBootstrapDestination = () => routes.home();

export const getPostUsernameDestination = () => routes.artistSelection();

export const getArtistSelectionCompletionDestination = () => routes.home();
