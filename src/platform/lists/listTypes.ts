// The interface of all list views, whatever library renders them.
import type { Ref } from 'react';
import type { FlatListProps, ScrollView, StyleProp, ViewStyle } from 'react-native';

export interface ListView {
  scrollToOffset(options: { offset: number; animated?: boolean }): void;
  scrollToIndex(options: { index: number; animated?: boolean; viewPosition?: number }): void;
  /** The scroller itself, which scrolls at once, even if some rows are not measured yet. */
  getNativeScrollRef(): Pick<ScrollView, 'scrollToEnd'> | null | undefined;
  /** Exists only in lists with `maintainVisibleContentPosition`. */
  getFirstVisibleIndex?(): number;
}

/** For chats: rows that are inserted at the top do not move the visible ones. */
export interface KeptPosition {
  startRenderingFromBottom?: boolean;
  autoscrollToTopThreshold?: number;
}

export interface ListViewProps<Row> extends Omit<
  FlatListProps<Row>,
  'maintainVisibleContentPosition' | 'style'
> {
  ref?: Ref<ListView>;
  style?: StyleProp<ViewStyle>;
  /** On phones a row reuses the view of a row that has left the screen, so rows must not have their own state. */
  recycles?: boolean;
  maintainVisibleContentPosition?: KeptPosition;
}
