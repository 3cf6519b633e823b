import { type ComponentProps, useState } from 'react';
import { SizableText, View } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { BareButton } from '@/ui/forms/BareButton';
import { AppImage } from './AppImage';
import { buildVersionedAvatarUrl } from './avatarUrl';
import { getInitial } from './initial';
import { retryLater } from './retryLater';

interface AvatarUser {
  image?: string | null;
  /** Changes when the collector replaces the picture. */
  avatarVersion?: string | number | null;
  username?: string | null;
  displayUsername?: string | null;
}

type ViewProps = ComponentProps<typeof View>;

type UserAvatarProps = Omit<ViewProps, 'children' | 'width' | 'height' | 'onPress'> & {
  user: AvatarUser;
  /** A size token such as "4", or a number of points. */
  size?: ViewProps['width'];
  fallbackColor?: ViewProps['backgroundColor'];
  /** Makes it a button, at least 44 large, named by `aria-label` or else as the way to the collector's profile. */
  onPress?: () => void;
};

const DEFAULT_LETTER_SIZE = 14;
const LETTER_SHARE = 0.4;

/** The letter grows with the circle: by its points, or by the number of its size token. */
function getLetterSize(size: ViewProps['width']): number {
  if (typeof size === 'number') return Math.round(size * LETTER_SHARE);
  const step = typeof size === 'string' ? Number.parseFloat(size.replace('$', '')) : Number.NaN;
  return Number.isNaN(step) ? DEFAULT_LETTER_SIZE : step * 4;
}

/** A collector's round picture, or the first letter of the name when there is none or it can't be loaded. */
export function UserAvatar({ onPress, ...props }: UserAvatarProps) {
  return onPress ? <AvatarButton onPress={onPress} {...props} /> : <AvatarCircle {...props} />;
}

function AvatarButton({ onPress, 'aria-label': label, ...props }: UserAvatarProps) {
  const { t } = useAppTranslation();
  const name = props.user.displayUsername || props.user.username;
  return (
    <BareButton
      aria-label={label ?? [t('a11y.openProfile'), name].filter(Boolean).join(', ')}
      minW={44}
      minH={44}
      shrink={0}
      rounded={1000}
      onPress={onPress}
    >
      <AvatarCircle {...props} />
    </BareButton>
  );
}

function AvatarCircle({ user, size = '4', fallbackColor = 'gray5', ...props }: Omit<UserAvatarProps, 'onPress'>) {
  const { t } = useAppTranslation();
  const url = buildVersionedAvatarUrl(user.image, user.avatarVersion);
  const [failedUrl, setFailedUrl] = useState<string>();
  const hasPicture = url !== undefined && url !== failedUrl;
  const letterSize = getLetterSize(size);

  return (
    <View
      width={size}
      height={size}
      borderRadius={1000}
      overflow="hidden"
      items="center"
      justify="center"
      shrink={0}
      bg={fallbackColor}
      {...props}
    >
      {hasPicture ? (
        <AppImage
          uri={url}
          containerStyle={{ width: '100%', height: '100%' }}
          accessibilityRole="image"
          accessibilityLabel={t('a11y.avatar', { name: user.username ?? '' }).trim()}
          onError={() => {
            setFailedUrl(url);
            retryLater(url, () => setFailedUrl(undefined));
          }}
        />
      ) : (
        <SizableText
          // Not a faint version of the text colour: an emoji would be faint too.
          color="textMuted"
          fontWeight="700"
          fontSize={letterSize}
          lineHeight={`${letterSize * 1.25}px`}
        >
          {getInitial(user.displayUsername || user.username || '')}
        </SizableText>
      )}
    </View>
  );
}
