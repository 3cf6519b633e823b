import { SizableText, YStack } from 'tamagui';

/** What went wrong with the form below. Screen readers say it at once. */
export function FormMessage({ children }: { children: string }) {
  return (
    <YStack role="alert" aria-live="assertive" px="3" py="2-5" rounded="3" bg="dangerBg">
      <SizableText fontSize="3" lineHeight="18px" color="dangerText" text="center">
        {children}
      </SizableText>
    </YStack>
  );
}
