/*
 * Draws one sample card for each colour scheme, so that they can be compared side by side. The
 * brightness comes from the theme store, while the scheme comes from the list, so the cards follow
 * a change between light and dark but not the scheme that is chosen in the app.
 */
import { SizableText, Theme, XStack, YStack } from 'tamagui';
import { Button } from '@/ui/forms/Button';
import type { GallerySection } from '@/ui/gallery';
import { colorSchemes } from './themes';
import { useThemeStore } from './themeStore';

/**
 * These names, and those in `texts`, have the same value in every scheme of one mode. What differs
 * between the cards is the paper, the border and the buttons without a theme of their own.
 */
const surfaces = ['surfaceSubtle', 'surfaceMuted', 'surfaceStrong', 'successBg', 'warningBg', 'dangerBg'] as const;
const texts = ['color', 'textMuted', 'textSubtle', 'primary', 'success', 'warning', 'danger'] as const;

/**
 * Nests a theme such as "dark_pink" around its content, so everything inside takes its colours
 * from there and not from the app's current theme. The active and danger buttons still look alike
 * on each card, because those themes exist once for each mode.
 */
function SchemeSample({ scheme }: { scheme: (typeof colorSchemes)[number] }) {
  const mode = useThemeStore((state) => state.mode);
  return (
    <Theme name={`${mode}_${scheme}`} forceClassName>
      <YStack gap="2" p="3" rounded="4" bg="background" borderWidth={1} borderColor="borderColor">
        <SizableText fontWeight="600">{scheme}</SizableText>
        <XStack gap="2" flexWrap="wrap">
          {texts.map((color) => (
            <SizableText key={color} fontSize="3" color={color}>
              {color}
            </SizableText>
          ))}
        </XStack>
        <XStack gap="2">
          {surfaces.map((surface) => (
            <YStack key={surface} flex={1} height={28} rounded="2" bg={surface} />
          ))}
        </XStack>
        <XStack gap="1-5" flexWrap="wrap">
          <Button size="sm" grow={1} px="1-5">
            Plain
          </Button>
          <Button size="sm" grow={1} px="1-5" theme="active">
            Active
          </Button>
          <Button size="sm" grow={1} px="1-5" theme="danger">
            Danger
          </Button>
          <Button size="sm" grow={1} px="1-5" variant="outlined">
            Outlined
          </Button>
          <Button size="sm" grow={1} px="1-5" variant="quiet">
            Quiet
          </Button>
        </XStack>
      </YStack>
    </Theme>
  );
}

export const sections: GallerySection[] = [
  {
    title: 'Colour schemes',
    render: () => (
      <YStack gap="3">
        {colorSchemes.map((scheme) => (
          <SchemeSample key={scheme} scheme={scheme} />
        ))}
      </YStack>
    ),
  },
];
