import { LegendList } from '@legendapp/list/react-native';
import type { MessageListProps } from './types';

export function MessageList<Item>(props: MessageListProps<Item>) {
  // Messages are no controls: without a stop of its own, a keyboard couldn't scroll the list.
  return <LegendList tabIndex={0} {...props} />;
}
