/*
 * Describes the tab bar as plain data, so that order, titles and icons are changed in one place.
 */
import type { LucideIcon } from 'lucide-react-native';
import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import BookOpen from 'lucide-react-native/icons/book-open';
import Camera from 'lucide-react-native/icons/camera';
import Compass from 'lucide-react-native/icons/compass';
import Gamepad2 from 'lucide-react-native/icons/gamepad-2';
import House from 'lucide-react-native/icons/house';

interface Tab {
  /**
   * Has to match the route's name, which may differ from the title's key: 'index' goes with
   * 'home'.
   */
  name: string;
  titleKey: string;
  /**
   * The component itself, not an element: size and colour are left to whoever draws it.
   */
  icon: LucideIcon;
}

/** The tabs in the order of the bar, by route name. */
export const tabs: readonly Tab[] = [
  { name: 'index', titleKey: 'home', icon: House },
  { name: 'library', titleKey: 'library', icon: BookOpen },
  { name: 'explore', titleKey: 'explore', icon: Compass },
  { name: 'trading', titleKey: 'trading.title', icon: ArrowLeftRight },
  { name: 'scan', titleKey: 'scan.title', icon: Camera },
  { name: 'games', titleKey: 'games.title', icon: Gamepad2 },
];
