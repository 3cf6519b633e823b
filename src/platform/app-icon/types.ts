/** As the build declares them, from `assets/face/alternates.json`. */
export type AlternateIconName = 'Dark' | 'Light' | 'Gold' | 'Spring' | 'Summer' | 'Autumn' | 'Winter';

export type LauncherIcon = {
  isSupported: boolean;
  /** Null brings the main icon back. The launcher shows it once the app has been left. Fails when it is refused. */
  set(name: AlternateIconName | null): Promise<void>;
};
