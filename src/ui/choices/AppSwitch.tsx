/*
 * A switch drawn as a thumb that slides along a track, with its state held outside. A press only
 * reports the opposite of the current value. Thumb and colours change once the caller passes the
 * new value back.
 */
import Animated from 'react-native-reanimated';
import { View } from 'tamagui';
import { BareButton } from '@/ui/forms/BareButton';
import { PRESS_DURATION } from '@/ui/motion/constants';
import { useReduceMotionPreference } from '@/ui/motion/useReduceMotionPreference';

interface AppSwitchProps {
  ariaLabel: string;
  checked: boolean;
  onCheckedChange: (checked: boolean) => void;
  disabled?: boolean;
}

const TRACK_WIDTH = 48;
const THUMB = 22;
/**
 * The track is 22 + 2 * 3 = 28 high, while the button around it is 44, so presses just above and
 * below the track count too.
 */
const INSET = 3;
/**
 * 48 - 22 - 6 = 20: the thumb starts 3 from the left edge and stops 3 from the right one.
 */
const TRAVEL = TRACK_WIDTH - THUMB - 2 * INSET;

/** Turns one thing on or off. The caller holds the state and draws the label beside it. */
export function AppSwitch({ ariaLabel, checked, onCheckedChange, disabled = false }: AppSwitchProps) {
  // With reduced motion the transition lasts 0, so the thumb jumps to its new place.
  const isReduced = useReduceMotionPreference();
  return (
    <BareButton
      role="switch"
      aria-label={ariaLabel}
      aria-checked={checked}
      aria-disabled={disabled}
      disabled={disabled}
      width={TRACK_WIDTH}
      height={44}
      shrink={0}
      rounded="3"
      onPress={() => onCheckedChange(!checked)}
    >
      <View width={TRACK_WIDTH} p={INSET} rounded={1000} bg={checked ? 'primary' : 'gray9'}>
        <Animated.View
          style={{
            width: THUMB,
            transform: [{ translateX: checked ? TRAVEL : 0 }],
            transitionProperty: 'transform',
            transitionDuration: isReduced ? 0 : PRESS_DURATION,
          }}
        >
          <View height={THUMB} rounded={1000} bg={checked ? 'primaryText' : 'white'} />
        </Animated.View>
      </View>
    </BareButton>
  );
}
