import { useEffect, useState } from 'react';
import type { Photocard } from '@/domain/records/photocards';

/** The cards that the bench has laid beside the build. */
export function useBenchCards(): Photocard[] {
  const [cards, setCards] = useState<Photocard[]>([]);
  useEffect(() => {
    void fetch('/cards.json')
      .then((answer) => answer.json())
      .then(setCards);
  }, []);
  return cards;
}
