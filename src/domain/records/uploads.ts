/** What a picture is uploaded for. It decides the least size and how the picture is stored. */
export const uploadProfiles = ['photocard', 'album', 'artist', 'member', 'label', 'user'] as const;
export type UploadProfile = (typeof uploadProfiles)[number];

/** `key` names the picture in all later requests of its uploader. */
export type UploadedImage = { key: string };
