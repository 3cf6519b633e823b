/**
 * Text settings of the title in a hero: a long name shrinks to fit two lines before it is cut.
 * Its size is the hero's, not the reader's font scale, so that the picture stays visible.
 */
export const DETAIL_HERO_TITLE_CONFIG = {
  numberOfLines: 2,
  ellipsizeMode: 'tail',
  adjustsFontSizeToFit: true,
  minimumFontScale: 0.65,
  maxFontSizeMultiplier: 1,
  fontFamily: 'body',
  fontSize: '9',
  lineHeight: '9',
  maxWidth: '100%',
  flexShrink: 1,
  textShadowRadius: 10,
} as const;
