// What the app asks of a list view, whatever library draws it.
import type { Ref } from 'react';
import type { FlatListProps, ScrollView, StyleProp, ViewStyle } from 'react-native';

export interface ListView {
  scrollToEnd(options?: { animated?: boolean }): void;
  scrollToOffset(options: { offset: number; animated?: boolean }): void;
  scrollToIndex(options: { index: number; animated?: boolean; viewPosition?: number }): void;
  /** The scroller itself moves at once, whatever rows are still to be measured. */
  getNativeScrollRef(): Pick<ScrollView, 'scrollToEnd'> | null | undefined;
  /** Only of lists that keep their position. */
  getFirstVisibleIndex?(): number;
}

/** For chats: rows put in front leave what is seen where it is. */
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
  /** On phones a row is drawn into the place of one that has left the screen: none may hold a state of its own. */
  recycles?: boolean;
  maintainVisibleContentPosition?: KeptPosition;
}
