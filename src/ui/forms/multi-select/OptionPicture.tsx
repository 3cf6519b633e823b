import { AppImage } from '@/ui/image/AppImage';

interface OptionPictureProps {
  uri: string | null | undefined;
  size: number;
}

/** The round picture of an option; nothing when it has none. */
export function OptionPicture({ uri, size }: OptionPictureProps) {
  if (!uri?.trim()) return null;
  return <AppImage uri={uri} imageStyle={{ width: size, height: size, borderRadius: size / 2 }} />;
}
