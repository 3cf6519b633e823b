/*
 * Draws a hero's title in the shared settings, shrinking a long name down to 0.65 of its size.
 */
import { Heading } from '@/ui/text/Heading';
import { DETAIL_HERO_TITLE_CONFIG } from './heroTitle';
import { useShrinkToFit } from './useShrinkToFit';

/** The record's name over the picture of an `EntityHero`. */
export function EntityHeroTitle({ children }: { children: string }) {
  // Undefined on the phone, where `adjustsFontSizeToFit` does the work; in the browser the hook
  // resizes the text through it.
  const ref = useShrinkToFit(DETAIL_HERO_TITLE_CONFIG.minimumFontScale);
  return (
    <Heading
      level={1}
      ref={ref}
      {...DETAIL_HERO_TITLE_CONFIG}
      color="white"
      fontWeight="900"
      textShadowColor="rgba(0,0,0,0.45)"
    >
      {children}
    </Heading>
  );
}
