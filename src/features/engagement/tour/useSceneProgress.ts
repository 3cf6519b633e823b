import { useEffect, useEffectEvent, useRef } from 'react';
import { cancelAnimation, Easing, useSharedValue, withTiming } from 'react-native-reanimated';
import { scenes } from './scenes';

interface SceneProgressOptions {
  scene: number;
  /** Nothing moves by itself: every scene stands as it ends. */
  isManual: boolean;
  isRunning: boolean;
  onEnd: () => void;
}

/** Lets a scene run from 0 to 1. It can be stopped at any point, and goes on from there. */
export function useSceneProgress({ scene, isManual, isRunning, onEnd }: SceneProgressOptions) {
  const progress = useSharedValue(isManual ? 1 : 0);
  const spent = useRef({ scene, ms: 0 });
  const duration = scenes[scene]?.durationMs ?? 0;
  const end = useEffectEvent(onEnd);

  useEffect(() => {
    if (spent.current.scene !== scene) spent.current = { scene, ms: 0 };
    const spentMs = spent.current.ms;
    progress.set(isManual ? 1 : spentMs / duration);
    if (!isRunning) return;

    const startedAt = Date.now();
    const remainingMs = duration - spentMs;
    progress.set(withTiming(1, { duration: remainingMs, easing: Easing.linear }));
    const timer = setTimeout(() => end(), remainingMs);
    return () => {
      clearTimeout(timer);
      cancelAnimation(progress);
      spent.current.ms = Math.min(spentMs + Date.now() - startedAt, duration);
    };
  }, [scene, duration, isManual, isRunning, progress]);

  return progress;
}
