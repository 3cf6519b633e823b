/** The colour of the status bar's texts and icons: "light" stands on a dark app. */
export type StatusBarStyle = 'light' | 'dark';
