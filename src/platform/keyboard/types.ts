import type { LegendListProps, LegendListRef } from '@legendapp/list/react-native';
import type { ReactNode, Ref, RefCallback } from 'react';
import type { ScrollViewProps } from 'react-native';

export interface KeyboardProviderProps {
  children: ReactNode;
}

export type FormScrollViewProps = ScrollViewProps & {
  ref?: RefCallback<{ scrollToEnd(): void }>;
  /** Kept free below the field being typed in: for a bar that rises with the keyboard, or the field's own choices. */
  extraRoom?: number;
};

export interface AboveKeyboardProps {
  children: ReactNode;
}

export type MessageListProps<Item> = Omit<LegendListProps<Item>, 'anchoredEndSpace' | 'refScrollView'> & {
  ref?: Ref<LegendListRef>;
  data: readonly Item[];
  keyExtractor: (item: Item) => string;
};
