// The end of a list: its state, such as "loading", between the two components that the screen may put there.
import type { ReactElement } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { type RefreshListModel, RefreshStateBase } from './RefreshListModel';
import { Icon } from '@/components/icon';

import { Touch } from '../Touch';
import { offersRetry } from './EmptyView';
import type { EmptyProps, FooterProps } from './props';

interface Props<Row> {
  list: RefreshListModel<Row>;
  settings: FooterProps<Row> & Pick<EmptyProps, 'ListEmptyComponent'>;
}

export function Footer<Row>({ list, settings }: Props<Row>) {
  const texts = {
    footerFailureText: settings.footerFailureText || GOD.fn.lang('system.list_reload'),
    footerNoMoreDataText: settings.footerNoMoreDataText || GOD.fn.lang('system.list_end'),
    footerEmptyDataText: settings.footerEmptyDataText ?? '',
  };
  if (settings.ListFooterRender) {
    return settings.ListFooterRender(list.refreshState, list.isLoading, { that: list, ...texts });
  }
  const { ListFooterComponent, ListFooterComponentAfter } = settings;
  return (
    <View style={[styles.wide, settings.footerContainerStyle]}>
      {ListFooterComponent && (
        <View style={[styles.wide, settings.footerWrapStyle]}>{ListFooterComponent}</View>
      )}
      {!list.isLoading && <StateRow list={list} settings={{ ...settings, ...texts }} />}
      {ListFooterComponentAfter && (
        <View style={[styles.wide, settings.footerAfterWrapStyle]}>{ListFooterComponentAfter}</View>
      )}
    </View>
  );
}

function StateRow<Row>({ list, settings }: Props<Row>): ReactElement | null {
  const { footerColor = 'rgba(0,0,0,.2)', footerRefreshingText = 'loading...' } = settings;
  const rowStyle = [styles.row, settings.footerStyle, !list.props.onLoader && styles.collapsed];
  const textStyle = [styles.text, { color: footerColor }];
  // Without rows the empty view shows the state and the retry button.
  if (settings.ListEmptyComponent === true && !list.getList().length) return null;

  switch (list.refreshState) {
    case RefreshStateBase.Idle:
      return <View style={rowStyle} />;

    case RefreshStateBase.HeaderRefreshing:
      return null;

    case RefreshStateBase.FooterRefreshing:
      return (
        settings.footerRefreshingComponent ?? (
          <View style={rowStyle}>
            <ActivityIndicator size="small" color={footerColor} />
            <Text style={[textStyle, styles.besideSpinner]}>{footerRefreshingText}</Text>
          </View>
        )
      );

    case RefreshStateBase.NoMoreData:
      return (
        settings.footerNoMoreDataComponent ?? (
          <View style={rowStyle}>
            <Icon name="icon-diy-logo-en" height={15} style={styles.endMark} />
          </View>
        )
      );

    case RefreshStateBase.loaderFailure:
      if (offersRetry(settings, list)) return null;
      return (
        <Touch
          onPress={() =>
            list.getList().length ? list.onEndReached(true) : list.onHeaderRefresh(true)
          }
        >
          {settings.footerFailureComponent ?? (
            <View style={rowStyle}>
              <Text style={textStyle}> {settings.footerFailureText} </Text>
            </View>
          )}
        </Touch>
      );

    case RefreshStateBase.EmptyData:
      if (settings.ListEmptyComponent) return null;
      return (
        <Touch onPress={() => list.onHeaderRefresh(true)}>
          {settings.footerEmptyDataComponent ?? (
            <View style={rowStyle}>
              <Text style={textStyle}> {settings.footerEmptyDataText} </Text>
            </View>
          )}
        </Touch>
      );
  }
}

const styles = StyleSheet.create({
  wide: { width: '100%' },
  row: {
    width: '100%',
    minHeight: 32,
    marginVertical: 5,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  collapsed: { height: 0, minHeight: 0, marginVertical: 0, overflow: 'hidden' },
  text: { fontSize: 12 },
  besideSpinner: { marginLeft: 7 },
  endMark: { opacity: 0.2 },
});
