/**
 * Hears each press of the phone's or the browser's Back button before the screen is left. Whoever listens last is asked
 * first; true says that the press was meant for them, and the screen stays. Gives the function that ends the listening.
 */
export type OnBackButton = (handle: () => boolean) => () => void;
