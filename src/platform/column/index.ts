/** Phones and tablets give the app their whole window. */
export const MAX_SCREEN_WIDTH = Infinity;

/** For a view that fills its screen: in a wide browser window it covers the ground beside the app's column too. */
export const fullWindowStyle = {};
