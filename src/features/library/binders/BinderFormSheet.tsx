import { useIsFocused } from 'expo-router';
import { type ReactNode, useEffect, useState } from 'react';
import { goBackOr } from '@/core/navigation/goBack';
import { routes } from '@/core/navigation/routes';
import { AppSheet } from '@/ui/sheet/AppSheet';

interface BinderFormSheetProps {
  title: string;
  children: (close: () => void) => ReactNode;
}

/** A screen that is only a sheet over the screen below. It is left once the sheet has gone. */
export function BinderFormSheet({ title, children }: BinderFormSheetProps) {
  const [open, setOpen] = useState(true);
  const [hasGone, setHasGone] = useState(false);

  // Only with the focus: a page that was opened over the sheet must not be taken away in its place.
  const isFocused = useIsFocused();
  useEffect(() => {
    if (hasGone && isFocused) goBackOr(routes.library());
  }, [hasGone, isFocused]);

  return (
    <AppSheet
      open={open}
      onOpenChange={setOpen}
      onSettled={(isOpen) => setHasGone(!isOpen)}
      label={title}
      showTitle
      heightPercent={70}
    >
      {children(() => setOpen(false))}
    </AppSheet>
  );
}
