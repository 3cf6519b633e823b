/*
 * Renders plain and bold text under the real kit configuration and checks which font file and
 * sizes reach the native style.
 */
import { render, screen } from '@testing-library/react-native';
import { SizableText, TamaguiProvider } from 'tamagui';
import { config } from './config';

test('bold text of the phone names the bold font file and no weight, which Android would refuse', async () => {
  await render(
    <TamaguiProvider config={config} defaultTheme="light_blue">
      <SizableText>Plain</SizableText>
      <SizableText fontWeight="700">Bold</SizableText>
    </TamaguiProvider>,
  );
  // Text without a size gets step 4 of the body font: 14, with a line height of 14 + 10 = 24.
  expect(screen.getByText('Plain')).toHaveStyle({ fontFamily: 'Inter', fontSize: 14, lineHeight: 24 });
  expect(screen.getByText('Bold')).toHaveStyle({ fontFamily: 'InterBold' });
  expect(screen.getByText('Bold')).not.toHaveStyle({ fontWeight: '700' });
});
