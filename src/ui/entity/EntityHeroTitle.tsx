import { H1 } from 'tamagui';
import { DETAIL_HERO_TITLE_CONFIG } from './heroTitle';
import { useShrinkToFit } from './useShrinkToFit';

/** The record's name over the picture of an `EntityHero`. */
export function EntityHeroTitle({ children }: { children: string }) {
  const ref = useShrinkToFit(DETAIL_HERO_TITLE_CONFIG.minimumFontScale);
  return (
    <H1 ref={ref} {...DETAIL_HERO_TITLE_CONFIG} color="white" fontWeight="900" textShadowColor="rgba(0,0,0,0.45)">
      {children}
    </H1>
  );
}
