/*
 * Renders an enabled and a disabled button under the app's own config, so that the token "body"
 * resolves to a real font.
 */
import { render, screen } from '@testing-library/react-native';
import { TamaguiProvider } from 'tamagui';
import { config } from '@/ui/theme/config';
import { Button } from './Button';

test('text has the font of the app, and a disabled button can still be read', async () => {
  await render(
    <TamaguiProvider config={config} defaultTheme="light_blue">
      <Button>Save</Button>
      <Button disabled>Trade</Button>
    </TamaguiProvider>,
  );
  expect(screen.getByText('Save')).toHaveStyle({ fontFamily: 'InterBold' });
  // The opacity sits on the frame around the text.
  expect(screen.getByText('Trade').parent).toHaveStyle({ opacity: 0.5 });
});
