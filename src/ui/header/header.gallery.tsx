/*
 * Shows the header's icon buttons and toggles in the gallery, including their loading state. Each
 * group is a component of its own, because it reads the theme or holds state through hooks.
 */
import Flag from 'lucide-react-native/icons/flag';
import Heart from 'lucide-react-native/icons/heart';
import { useState } from 'react';
import { useTheme, XStack } from 'tamagui';
import type { GallerySection } from '@/ui/gallery';
import { HeaderIconButton } from './HeaderIconButton';
import { HeaderToggleButton } from './HeaderToggleButton';

const doNothing = () => {};

function IconButtons() {
  const icon = <Flag size={22} color={useTheme().color.val} />;
  return (
    <XStack gap="3">
      <HeaderIconButton icon={icon} ariaLabel="Report" onPress={doNothing} />
      <HeaderIconButton icon={icon} ariaLabel="Report, disabled" onPress={doNothing} disabled />
      <HeaderIconButton icon={icon} ariaLabel="Report, loading" onPress={doNothing} isLoading />
    </XStack>
  );
}

/**
 * The first two toggles share one state in opposite senses, so a press on either flips both and
 * both hearts stay in view. The third is fixed as checked and loading, and takes no presses.
 */
function ToggleButtons() {
  const theme = useTheme();
  const [isLoved, setIsLoved] = useState(true);
  const drawHeart = (checked: boolean) =>
    checked ? <Heart size={22} color="#e5484d" fill="#e5484d" /> : <Heart size={22} color={theme.color.val} />;
  const toggle = () => setIsLoved(!isLoved);
  return (
    <XStack gap="3">
      <HeaderToggleButton checked={isLoved} icon={drawHeart} ariaLabel="Stan" onPress={toggle} />
      <HeaderToggleButton checked={!isLoved} icon={drawHeart} ariaLabel="Bias" onPress={toggle} />
      <HeaderToggleButton checked icon={drawHeart} ariaLabel="Stan, loading" onPress={toggle} isLoading />
    </XStack>
  );
}

/**
 * The arrows return elements, so the hooks run inside each group and not in the caller of
 * `render`.
 */
export const sections: GallerySection[] = [
  { title: 'Header buttons', render: () => <IconButtons /> },
  { title: 'Header toggles', render: () => <ToggleButtons /> },
];
