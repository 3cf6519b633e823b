import { useEffect } from 'react';
import { create } from 'zustand';
import type { ToastRequest } from './types';

export interface ShownToast extends ToastRequest {
  id: number;
}

const MAX_TOASTS = 3;

let lastId = 0;

/** The toasts on screen, oldest first. */
export const useToastStack = create<{ toasts: ShownToast[] }>(() => ({ toasts: [] }));

/** How many have asked for the lower part of the screen to stay free. */
export const useBottomClaims = create(() => 0);

/** Moves the toasts to the top of the screen, away from controls that are pressed again while a toast still shows. */
export function useToastsAtTop(isWanted: boolean): void {
  useEffect(() => {
    if (!isWanted) return;
    useBottomClaims.setState((count) => count + 1);
    return () => useBottomClaims.setState((count) => count - 1);
  }, [isWanted]);
}

const getTopic = ({ topic, title, message }: ToastRequest) => topic ?? JSON.stringify([title, message]);

/** Shows a toast below those on screen. The same words again replace their earlier toast. */
export function showToast(request: ToastRequest): void {
  lastId += 1;
  const toast = { ...request, id: lastId };
  useToastStack.setState(({ toasts }) => ({
    toasts: [...toasts.filter((earlier) => getTopic(earlier) !== getTopic(toast)), toast].slice(-MAX_TOASTS),
  }));
}

export function dismissToast(id: number): void {
  useToastStack.setState(({ toasts }) => ({ toasts: toasts.filter((toast) => toast.id !== id) }));
}

export function dismissToasts(): void {
  useToastStack.setState({ toasts: [] });
}
