import { useLayoutEffect, useReducer } from 'react';
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { EASE_OUT } from '@/ui/motion/constants';
import { useReduceMotionPreference } from '@/ui/motion/useReduceMotionPreference';
import { getOtherFace, type PhotocardFace } from '../faces';

const PERSPECTIVE = 1400;
const TURN_AWAY = { duration: 140, easing: EASE_OUT };
const TURN_IN = { duration: 160, easing: EASE_OUT };

interface PhotocardFaceState {
  visibleFace: PhotocardFace;
  /** The old face turns away until it is edge-on; then the new one turns in. */
  turn: 'none' | 'away' | 'in';
  hasFaceLoadError: boolean;
}

type FaceAction = 'start-flip' | 'edge-on' | 'finish-flip' | 'swap' | 'image-error' | 'reset';

const AT_REST: PhotocardFaceState = { visibleFace: 'front', turn: 'none', hasFaceLoadError: false };

function faceReducer(state: PhotocardFaceState, action: FaceAction): PhotocardFaceState {
  switch (action) {
    case 'start-flip':
      return { ...state, turn: 'away' };
    case 'edge-on':
      // The animation's word may arrive after a reset.
      return state.turn === 'away' ? { ...state, turn: 'in', visibleFace: getOtherFace(state.visibleFace) } : state;
    case 'finish-flip':
      return { ...state, turn: 'none' };
    case 'swap':
      return { ...state, visibleFace: getOtherFace(state.visibleFace) };
    case 'image-error':
      return { ...state, hasFaceLoadError: true };
    case 'reset':
      return AT_REST;
  }
}

/** Which face of a card shows, and its turn to the other. A card that can't be turned lies front up. */
export function useCardFlip(canFlip: boolean) {
  const isMotionReduced = useReduceMotionPreference();
  const [state, dispatch] = useReducer(faceReducer, AT_REST);
  const { visibleFace, turn, hasFaceLoadError } = state;
  if (!canFlip && state !== AT_REST) dispatch('reset');

  const rotation = useSharedValue(0);
  // Only once the new face is drawn may it turn in, or the old one would show for a frame.
  useLayoutEffect(() => {
    if (turn === 'none') return rotation.set(0);
    const isLeaving = turn === 'away';
    const ending: FaceAction = isLeaving ? 'edge-on' : 'finish-flip';
    if (!isLeaving) rotation.set(-90);
    rotation.set(
      withTiming(isLeaving ? 90 : 0, isLeaving ? TURN_AWAY : TURN_IN, (finished) => {
        if (finished) scheduleOnRN(dispatch, ending);
      }),
    );
  }, [rotation, turn]);

  const turnStyle = useAnimatedStyle(() => ({
    transform: [{ perspective: PERSPECTIVE }, { rotateY: `${rotation.get()}deg` }],
  }));

  return {
    visibleFace,
    isFlipping: turn !== 'none',
    turnStyle,
    handleToggleFace: () => {
      if (turn === 'none') dispatch(isMotionReduced || hasFaceLoadError ? 'swap' : 'start-flip');
    },
    handleImageError: () => dispatch('image-error'),
  };
}
