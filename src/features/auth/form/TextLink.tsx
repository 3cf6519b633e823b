import { SizableText, XStack } from 'tamagui';
import { BareButton } from '@/ui/forms/BareButton';

interface TextLinkProps {
  children: string;
  onPress: () => void;
  /** The question that the link answers: "Already have an account?" */
  lead?: string;
}

/** A way to another screen, below a form. */
export function TextLink({ children, onPress, lead }: TextLinkProps) {
  return (
    <XStack flexWrap="wrap" items="center" justify="center" columnGap="2">
      {lead ? (
        <SizableText fontSize="3" lineHeight="18px" color="textMuted">
          {lead}
        </SizableText>
      ) : null}
      <BareButton minH={44} px="1-5" onPress={onPress}>
        <SizableText fontSize="4" lineHeight="20px" fontWeight="600" color="primary" text="center">
          {children}
        </SizableText>
      </BareButton>
    </XStack>
  );
}
