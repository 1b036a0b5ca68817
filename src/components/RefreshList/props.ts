import type { ReactElement, ReactNode, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import type { ListSettings, RefreshListModel, RefreshStateBase } from './RefreshListModel';
import type { IconProps } from '@/components/icon';
import type { ListView, ListViewProps } from '@/platform/lists/listTypes';

export type RowDrawer<Row> = (info: { item: Row; index: number }) => ReactElement | null;

export interface FooterTexts {
  footerFailureText: string;
  footerNoMoreDataText: string;
  footerEmptyDataText: string;
}

export interface FooterProps<Row> extends Partial<FooterTexts> {
  /** Above and below the sign of the state. */
  ListFooterComponent?: ReactNode;
  ListFooterComponentAfter?: ReactNode;
  /** Draws the whole footer instead. */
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
  /** True: the faint logo; null: nothing, not even while the first load runs. */
  ListEmptyComponent?: ReactElement | boolean | null;
  ListEmptyComponentText?: string;
  /** False: the empty view stands from the start. */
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

/** Other settings of FlatList are passed on to it. */
export interface RefreshListProps<Row>
  extends ListSettings, EmptyProps, FooterProps<Row>, InnerProps<Row> {
  ref?: Ref<RefreshListModel<Row>>;
  renderItem: RowDrawer<Row>;
  placeholderItem?: RowDrawer<unknown>;
  /** Rows of the screen's own, shown in place of the loaded ones. */
  data?: readonly Row[];
  listRef?(view: ListView | null): void;
  /** False for the plain kind. */
  flash?: boolean;
  /** Exact height of every row: long lists then place theirs without measuring. */
  ItemLayout?: number;
  style?: StyleProp<ViewStyle>;
}
