import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { SizableText, useTheme, YStack } from 'tamagui';
import type { Proposal } from '@/domain/enums/proposals';
import type { CatalogueLink } from '@/domain/records/catalogue';
import { EntityHero } from '@/ui/entity/EntityHero';
import { EntityHeroTitle } from '@/ui/entity/EntityHeroTitle';
import { AppImage } from '@/ui/image/AppImage';
import { resolveImageForSurface } from '@/ui/image/imageVariants';
import { CatalogueProposalStatusBadge } from '../CatalogueProposalStatusBadge';

const shade = (...opacities: number[]) => opacities.map((opacity) => `rgba(7,10,24,${opacity})`);

/** Both shades keep white text readable on a white picture, as high up as a name of two lines reaches. */
const looks = {
  /** Cropped from below, where a cover's own lettering would run behind the name. */
  cover: { colors: shade(0.24, 0.74), position: 'top' },
  /** Leaves the faces in the upper half their colour. */
  portrait: { colors: shade(0.02, 0.08, 0.26, 0.56, 0.7, 0.8), position: 'center' },
} as const;

interface DetailHeroProps {
  record: CatalogueLink & { proposal?: Proposal; aliases?: string[] };
  look: keyof typeof looks;
  /** Stands between the pending badge and the name. */
  children?: ReactNode;
}

/** A record's picture with its names over it. */
export function DetailHero({ record, look, children }: DetailHeroProps) {
  const { colors, position } = looks[look];
  const ground = useTheme().surfaceStrong.val;
  const uri = resolveImageForSurface('hero', record.imageVariants, record.image);
  return (
    <EntityHero
      image={
        <AppImage
          uri={uri}
          contentPosition={position}
          backgroundColor={ground}
          containerStyle={StyleSheet.absoluteFill}
        />
      }
      gradientColors={colors}
    >
      <YStack items="flex-start" gap="1" p={16}>
        <CatalogueProposalStatusBadge proposal={record.proposal} />
        {children}
        <EntityHeroTitle>{record.name}</EntityHeroTitle>
        {record.aliases?.length ? (
          <SizableText size="4" color="white" numberOfLines={2}>
            {record.aliases.join(' • ')}
          </SizableText>
        ) : null}
      </YStack>
    </EntityHero>
  );
}
