import { AUTH_PASSWORD_MIN_LENGTH } from '@/domain/signUp';

export const MAX_STRENGTH = 4;

const merits = [/[A-Z]/, /[0-9]/, /[^A-Za-z0-9]/];

/** 0 for no password and 1 for a short one; a long enough one gains a step each for a capital, a digit and a symbol. */
export function getPasswordStrength(password: string): number {
  if (password === '') return 0;
  if (password.length < AUTH_PASSWORD_MIN_LENGTH) return 1;
  return 1 + merits.filter((merit) => merit.test(password)).length;
}

export const isStrong = (strength: number): boolean => strength >= 3;
