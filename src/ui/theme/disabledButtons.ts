import { Button } from 'tamagui';

/** Shows a disabled button at half strength, like every other control. At the kit's third its label can hardly be read. */
export function dimDisabledButtons(): void {
  const { variants } = Button.Frame.staticConfig;
  Object.assign(variants?.disabled ?? {}, { true: { pointerEvents: 'none', opacity: 0.5 } });
}
