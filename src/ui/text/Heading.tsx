import type { ComponentProps } from 'react';
import { SizableText } from 'tamagui';

const looks = {
  1: { fontSize: '8', lineHeight: '30px' },
  2: { fontSize: '6', lineHeight: '24px' },
  3: { fontSize: '5', lineHeight: '22px' },
} as const;

export type HeadingLevel = keyof typeof looks;

type HeadingProps = Omit<ComponentProps<typeof SizableText>, 'role' | 'aria-level' | 'size'> & {
  /** 1 names a screen, 2 a section, a sheet or a state, 3 a part of those. */
  level: HeadingLevel;
};

/** A title that screen readers can jump to. Its level gives it a size; whatever the caller sets wins over that. */
export function Heading({ level, ...props }: HeadingProps) {
  return <SizableText role="heading" aria-level={level} fontWeight="700" {...looks[level]} {...props} />;
}
