import type { LucideIcon } from 'lucide-react-native';
import Check from 'lucide-react-native/icons/check';
import Heart from 'lucide-react-native/icons/heart';
import Store from 'lucide-react-native/icons/store';
import Truck from 'lucide-react-native/icons/truck';
import type { CardStatus } from '@/domain/enums/photocards';

interface StatusLook {
  icon: LucideIcon;
  /** The family of the theme's colours that tinted surfaces take their shades from. */
  hue: string;
  /** For fills; the same in both themes. */
  color: string;
  /** The theme's name for the colour of an icon on the page. */
  iconColor: string;
  /** The theme's name for the colour of a text on the page, where the fill would be too pale to read. */
  textColor: string;
}

export const statusLooks = {
  have: { icon: Check, hue: 'green', color: '#22C55E', iconColor: 'green10', textColor: 'successText' },
  want: { icon: Heart, hue: 'pink', color: '#EC4899', iconColor: 'pink10', textColor: 'pink11' },
  getting: { icon: Truck, hue: 'blue', color: '#3B82F6', iconColor: 'blue10', textColor: 'primary' },
  trading: { icon: Store, hue: 'yellow', color: '#EAB308', iconColor: 'yellow11', textColor: 'warning' },
} as const satisfies Record<CardStatus, StatusLook>;
