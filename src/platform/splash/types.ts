export const SPLASH_FADE_MS = 350;
