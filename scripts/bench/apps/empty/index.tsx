import { Button, YStack } from 'tamagui';

export default function EmptyScreen() {
  return (
    <YStack flex={1} items="center" justify="center">
      <Button>Nothing here</Button>
    </YStack>
  );
}
