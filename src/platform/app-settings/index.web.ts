/** A page can't open the browser's settings. */
export async function openAppSettings(): Promise<void> {}

export const canOpenAppSettings: boolean = false;
