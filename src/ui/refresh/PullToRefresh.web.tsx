import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { cloneElement, type ReactElement, type ReactNode, useEffect, useState } from 'react';
import type { RefreshControlProps } from 'react-native';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { useMouseAtTop } from './useMouseAtTop';
import { usePull } from './usePull';

type PullToRefreshProps = RefreshControlProps & { children?: ReactNode };

/**
 * The browser has no pull to refresh, so this one brings its own: a finger pulls the page down; for a mouse and for the
 * keyboard there is a small button at the upper edge, seen while the pointer or the focus is up there: it lies on content.
 */
export function PullToRefresh({ children, ...props }: PullToRefreshProps) {
  // A virtual list puts its refresh control inside its scroller; a scroll view hands itself over to be wrapped.
  if (!children) return <RefreshMark {...props} />;
  const scrollView = children as ReactElement<{ children: ReactNode }>;
  return cloneElement(scrollView, undefined, <RefreshMark {...props} />, scrollView.props.children);
}

/** Lies without a height of its own at the top of the scroller that it stands in. */
function RefreshMark({
  refreshing,
  onRefresh,
  tintColor,
  progressBackgroundColor,
  progressViewOffset = 0,
}: RefreshControlProps) {
  const { t } = useAppTranslation();
  const [mark, setMark] = useState<HTMLElement | null>(null);
  const scroller = mark?.parentElement ?? null;
  const refresh = () => {
    if (!refreshing) void onRefresh?.();
  };
  const pull = usePull(scroller, refresh);
  const isMouseAtTop = useMouseAtTop(scroller, TAB_HEIGHT + progressViewOffset);
  const [isFocused, setIsFocused] = useState(false);

  useEffect(() => {
    // Or the browser answers a pull by reloading the whole page.
    scroller?.style.setProperty('overscroll-behavior-y', 'contain');
  }, [scroller]);

  const isBusy = refreshing || pull > 0;
  const isOffered = !isBusy && (isFocused || isMouseAtTop);

  return (
    <div ref={setMark} style={markStyle}>
      <button
        type="button"
        aria-label={t('refresh')}
        aria-busy={refreshing}
        onClick={refresh}
        onFocus={(event) => setIsFocused(event.currentTarget.matches(':focus-visible'))}
        onBlur={() => setIsFocused(false)}
        style={{
          ...buttonStyle,
          ...(isBusy ? roundShape : tabShape),
          marginTop: progressViewOffset,
          background: String(progressBackgroundColor),
          outline: isFocused ? `2px solid ${String(tintColor)}` : 'none',
          opacity: isBusy || isOffered ? 1 : 0,
          pointerEvents: isOffered ? 'auto' : 'none',
          transform: `translateY(${pull}px) rotate(${pull * 4}deg)`,
        }}
      >
        {refreshing ? <AppSpinner color="color" aria-hidden /> : <RefreshCw size={16} color={String(tintColor)} />}
      </button>
    </div>
  );
}

const markStyle = { position: 'sticky', top: 0, height: 0, zIndex: 1 } as const;

const buttonStyle = {
  position: 'absolute',
  left: '50%',
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'center',
  padding: 0,
  border: '1px solid rgba(128, 128, 128, 0.35)',
  boxShadow: '0 1px 6px rgba(0, 0, 0, 0.2)',
  cursor: 'pointer',
  transition: 'opacity 120ms',
} as const;

const TAB_HEIGHT = 24;

/** Hangs from the upper edge, low enough to be hit and high enough to leave the page's first control free. */
const tabShape = { top: -1, width: 56, height: TAB_HEIGHT, marginLeft: -28, borderRadius: '0 0 12px 12px' } as const;

const roundShape = { top: 8, width: 40, height: 40, marginLeft: -20, borderRadius: 20 } as const;
