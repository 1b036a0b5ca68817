import type { ReactElement, ReactNode, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import type { ListSettings, RefreshListModel, RefreshStateBase } from './RefreshListModel';
import type { IconProps } from '@/components/icon';
import type { ListView, ListViewProps } from '@/platform/lists/listTypes';

export type RenderRow<Row> = (info: { item: Row; index: number }) => ReactElement | null;

export interface FooterTexts {
  footerFailureText: string;
  footerNoMoreDataText: string;
  footerEmptyDataText: string;
}

export interface FooterProps<Row> extends Partial<FooterTexts> {
  /** Above the list's state; `ListFooterComponentAfter` is below it. */
  ListFooterComponent?: ReactNode;
  ListFooterComponentAfter?: ReactNode;
  /** Renders the whole footer instead. */
  ListFooterRender?(
    state: RefreshStateBase,
    isLoading: boolean,
    context: FooterTexts & { that: RefreshListModel<Row> },
  ): ReactElement | null;
  footerRefreshingText?: string;
  footerColor?: string;
  footerRefreshingComponent?: ReactElement;
  footerFailureComponent?: ReactElement;
  footerNoMoreDataComponent?: ReactElement;
  footerEmptyDataComponent?: ReactElement;
  footerStyle?: StyleProp<ViewStyle>;
  footerContainerStyle?: StyleProp<ViewStyle>;
  footerWrapStyle?: StyleProp<ViewStyle>;
  footerAfterWrapStyle?: StyleProp<ViewStyle>;
}

export interface EmptyProps {
  /** True: a faint logo. Null: nothing, not even during the first load. */
  ListEmptyComponent?: ReactElement | boolean | null;
  ListEmptyComponentText?: string;
  /** False: shows the empty view already during the first load. */
  isLoadingComponent?: boolean;
  LoadingComponent?: ReactElement;
  ListLoadDataText?: string;
  ListLoadComponentIcon?: Partial<IconProps>;
  EmptyMarginTop?: number;
}

type InnerProps<Row> = Partial<
  Omit<
    ListViewProps<Row>,
    | 'ref'
    | 'data'
    | 'renderItem'
    | 'onRefresh'
    | 'onEndReached'
    | 'keyExtractor'
    | keyof EmptyProps
    | keyof FooterProps<Row>
  >
>;

/** Other props of FlatList are passed on to it. */
export interface RefreshListProps<Row>
  extends ListSettings, EmptyProps, FooterProps<Row>, InnerProps<Row> {
  ref?: Ref<RefreshListModel<Row>>;
  renderItem: RenderRow<Row>;
  placeholderItem?: RenderRow<unknown>;
  /** Shown instead of the loaded rows. */
  data?: readonly Row[];
  listRef?(view: ListView | null): void;
  /** False: uses `PlainList` instead of `LongList`. */
  flash?: boolean;
  /** Exact height of every row, so that the list need not measure them. */
  ItemLayout?: number;
  style?: StyleProp<ViewStyle>;
}
