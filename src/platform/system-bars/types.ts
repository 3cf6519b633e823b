/** The colour of the texts, icons and buttons in the system's bars: "light" stands on a dark app. */
export type StatusBarStyle = 'light' | 'dark';
