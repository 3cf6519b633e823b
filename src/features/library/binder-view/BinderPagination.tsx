import { memo, useEffect, useRef } from 'react';
import { Pressable, ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { useTheme } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';

const DOT_SIZE = 48;

/** Other tabs keep the arrow keys while they have the focus. */
const leavesArrowKeysToPager = { dataSet: { pageDot: '' } };

interface BinderPaginationProps {
  pageCount: number;
  /** Beyond the last page while the place for a new one is in view. */
  currentIndex: number;
  width: number;
  onPagePress: (index: number) => void;
}

/** One dot for each page, the current one kept in the middle. */
export function BinderPagination({ pageCount, currentIndex, width, onPagePress }: BinderPaginationProps) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const row = useRef<ScrollViewInstance>(null);
  const offset = Math.max(0, (Math.min(currentIndex, pageCount - 1) + 0.5) * DOT_SIZE - width / 2);
  useEffect(() => row.current?.scrollTo({ x: offset, animated: false }), [offset]);

  return (
    <ScrollView
      ref={row}
      horizontal
      role="tablist"
      aria-label={t('a11y.pagination')}
      showsHorizontalScrollIndicator={false}
      style={styles.row}
      contentContainerStyle={styles.dots}
      // On the phone, a scroll to dots that aren't laid out yet is cut short.
      onContentSizeChange={() => row.current?.scrollTo({ x: offset, animated: false })}
    >
      {Array.from({ length: pageCount }, (_, index) => (
        <BinderPageDot
          key={index}
          index={index}
          isCurrent={index === currentIndex}
          color={index === currentIndex ? theme.primary.val : theme.textSubtle.val}
          onPress={onPagePress}
        />
      ))}
    </ScrollView>
  );
}

interface BinderPageDotProps {
  index: number;
  isCurrent: boolean;
  color: string;
  onPress: (index: number) => void;
}

const BinderPageDot = memo(function BinderPageDot({ index, isCurrent, color, onPress }: BinderPageDotProps) {
  const { t } = useAppTranslation();
  return (
    <Pressable
      role="tab"
      aria-label={t('binder.page', { page: index + 1 })}
      aria-selected={isCurrent}
      {...leavesArrowKeysToPager}
      style={styles.dot}
      onPress={() => {
        if (!isCurrent) onPress(index);
      }}
    >
      <View style={[styles.bar, { backgroundColor: color, opacity: isCurrent ? 1 : 0.5 }]} />
    </Pressable>
  );
});

const styles = StyleSheet.create({
  row: { flexGrow: 0, flexShrink: 0, height: DOT_SIZE },
  dots: { flexGrow: 1, justifyContent: 'center' },
  dot: { width: DOT_SIZE, height: DOT_SIZE, alignItems: 'center', justifyContent: 'center', borderRadius: 12 },
  bar: { width: 24, height: 8, borderRadius: 4 },
});
