import { type ReactNode, useState } from 'react';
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
  return (
    <AppSheet
      open={open}
      onOpenChange={setOpen}
      onSettled={(isOpen) => {
        if (!isOpen) goBackOr(routes.library());
      }}
      label={title}
      showTitle
      heightPercent={70}
    >
      {children(() => setOpen(false))}
    </AppSheet>
  );
}
