import type { Ref } from 'react';
import Svg, { Path, Rect, Text } from 'react-native-svg';
import { View } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { QrDrawing } from './qrDrawing';

export const QR_CARD = { width: 320, height: 400 };
const CODE_SIDE = 272;

// The app's own fonts don't reach the exported picture.
const lettering = { x: QR_CARD.width / 2, fill: 'black', fontFamily: 'sans-serif', textAnchor: 'middle' } as const;

/** Long names shrink until they fit below the code. */
const getNameSize = (name: string) => Math.min(22, 270 / (name.length * 0.65));

interface QrCardProps {
  drawing: QrDrawing;
  username: string;
  width: number;
  ref: Ref<Svg>;
}

/** Black on white in both themes: it is made to be scanned and passed on. */
export function QrCard({ drawing, username, width, ref }: QrCardProps) {
  const { t } = useAppTranslation();
  const name = `@${username}`;
  return (
    <View
      role="img"
      aria-label={t('profile.qr.code', { username })}
      overflow="hidden"
      rounded={12}
      borderWidth={1}
      borderColor="borderMuted"
    >
      <Svg
        ref={ref}
        width={width}
        height={(width * QR_CARD.height) / QR_CARD.width}
        viewBox={`0 0 ${QR_CARD.width} ${QR_CARD.height}`}
      >
        <Rect {...QR_CARD} fill="white" />
        <Path d={drawing.path} fill="black" transform={`translate(24 16) scale(${CODE_SIDE / drawing.size})`} />
        <Text {...lettering} y={336} fontSize={getNameSize(name)} fontWeight="bold">
          {name}
        </Text>
        <Text {...lettering} y={375} fontSize={18}>
          Vellumtrove
        </Text>
      </Svg>
    </View>
  );
}
