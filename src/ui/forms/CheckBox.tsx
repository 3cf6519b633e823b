import Check from 'lucide-react-native/icons/check';
import { useTheme, View } from 'tamagui';

/** The box of a row that is a checkbox. It only shows the state: role, label and presses belong to the row. */
export function CheckBox({ isChecked, size = 20 }: { isChecked: boolean; size?: number }) {
  const theme = useTheme();
  return (
    <View
      width={size}
      height={size}
      borderRadius={6}
      borderWidth={isChecked ? 0 : 1.5}
      borderColor="textSubtle"
      backgroundColor={isChecked ? 'primary' : 'transparent'}
      alignItems="center"
      justifyContent="center"
    >
      {isChecked ? <Check size={size - 6} strokeWidth={3} color={theme.primaryText.val} /> : null}
    </View>
  );
}
