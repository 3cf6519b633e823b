import { useEffect, useState } from 'react';

/** Turns true once the component has been there for so long. */
export function useHasLasted(milliseconds: number): boolean {
  const [hasLasted, setHasLasted] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setHasLasted, milliseconds, true);
    return () => clearTimeout(timer);
  }, [milliseconds]);
  return hasLasted;
}
