import { KeyboardAwareLegendList } from '@legendapp/list/keyboard';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { MessageListProps } from './types';

// In a file of its own, since the app's start loads the rest of this folder.

/** The list over a bar in `AboveKeyboard`: its content rises with that bar. */
export function MessageList<Item>(props: MessageListProps<Item>) {
  const { bottom } = useSafeAreaInsets();
  return (
    <KeyboardAwareLegendList
      keyboardOffset={bottom}
      keyboardDismissMode="interactive"
      keyboardShouldPersistTaps="handled"
      {...props}
    />
  );
}
