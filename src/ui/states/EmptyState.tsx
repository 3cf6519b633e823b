import type { LucideIcon } from 'lucide-react-native';
import { Button } from '@/ui/forms/Button';
import { StateLayout } from './StateLayout';

interface EmptyStateProps {
  icon: LucideIcon;
  title: string;
  text?: string;
  /** Filled, as the screen's main action, unless it `isSecondary`. */
  action?: { label: string; onPress: () => void; icon?: LucideIcon; isSecondary?: boolean };
}

/** Fills the space of content that has loaded and holds nothing. */
export function EmptyState({ action, ...message }: EmptyStateProps) {
  return (
    <StateLayout tone="neutral" {...message}>
      {action ? (
        <Button
          {...(action.isSecondary ? { variant: 'outlined' } : { theme: 'active' })}
          icon={action.icon}
          onPress={action.onPress}
        >
          {action.label}
        </Button>
      ) : null}
    </StateLayout>
  );
}
