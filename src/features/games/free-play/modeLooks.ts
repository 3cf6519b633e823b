/*
 * Gives each game mode its icon, gradient and description key, with `as const` keeping the exact
 * names as types.
 */
import CalendarClock from 'lucide-react-native/icons/calendar-clock';
import Layers from 'lucide-react-native/icons/layers';

export const modeLooks = {
  guess_album: { icon: Layers, gradient: ['purple8', 'pink9'], descriptionKey: 'games.guessAlbum.description' },
  chronology: { icon: CalendarClock, gradient: ['orange8', 'red9'], descriptionKey: 'games.chronology.description' },
} as const;
