import { create } from 'zustand';
import type { ToastRequest } from './types';

export interface ShownToast extends ToastRequest {
  id: number;
}

const MAX_TOASTS = 3;

let lastId = 0;

/** The toasts on screen, oldest first. */
export const useToastStack = create<{ toasts: ShownToast[] }>(() => ({ toasts: [] }));

/** Shows a toast below those on screen. The same words again replace their earlier toast. */
export function showToast(request: ToastRequest): void {
  lastId += 1;
  const toast = { ...request, id: lastId };
  useToastStack.setState(({ toasts }) => ({
    toasts: [...toasts.filter(({ title, message }) => title !== toast.title || message !== toast.message), toast].slice(
      -MAX_TOASTS,
    ),
  }));
}

export function dismissToast(id: number): void {
  useToastStack.setState(({ toasts }) => ({ toasts: toasts.filter((toast) => toast.id !== id) }));
}

export function dismissToasts(): void {
  useToastStack.setState({ toasts: [] });
}
