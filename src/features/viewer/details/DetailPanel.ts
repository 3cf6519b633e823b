import { styled } from 'tamagui';
import { Card } from '@/ui/layout/Card';

/** The quiet ground that the blocks below a card lie on. */
export const DetailPanel = styled(Card, { overflow: 'hidden' });
