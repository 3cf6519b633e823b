import type { LegendListProps, LegendListRef } from '@legendapp/list/react-native';
import type { ReactNode, Ref, RefCallback } from 'react';
import type { ScrollViewProps } from 'react-native';

export interface KeyboardProviderProps {
  children: ReactNode;
}

export type FormScrollViewProps = ScrollViewProps & { ref?: RefCallback<{ scrollToEnd(): void }> };

export interface AboveKeyboardProps {
  children: ReactNode;
}

export type MessageListProps<Item> = Omit<LegendListProps<Item>, 'anchoredEndSpace' | 'refScrollView'> & {
  ref?: Ref<LegendListRef>;
};
