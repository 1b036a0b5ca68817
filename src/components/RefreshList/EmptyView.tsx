// What a list without rows shows: the loading view before the first answer, then the empty view or a retry button.
import { isValidElement } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { type RefreshListModel, RefreshStateBase } from './RefreshListModel';
import { Icon } from '@/components/icon';

import { Touch } from '../Touch';
import type { EmptyProps } from './props';

/** After a failed first load a retry button replaces the empty view. */
export const offersRetry = <Row,>(
  { ListEmptyComponent }: Pick<EmptyProps, 'ListEmptyComponent'>,
  { refreshState, listData, props }: RefreshListModel<Row>,
) =>
  refreshState === RefreshStateBase.loaderFailure &&
  !listData.length &&
  Boolean(ListEmptyComponent && props.onRefresh);

export function emptyView<Row>(settings: EmptyProps, list: RefreshListModel<Row>) {
  const { ListEmptyComponent, LoadingComponent, isLoadingComponent = true } = settings;
  if (!list.isFirstLoadEnd && isLoadingComponent && ListEmptyComponent !== null) {
    return (
      LoadingComponent ?? (
        <View style={styles.untouchable}>
          <FaintLogo {...settings} text={settings.ListLoadDataText} />
        </View>
      )
    );
  }
  if (offersRetry(settings, list)) {
    return (
      <Touch onPress={() => list.onHeaderRefresh(true)}>
        <FaintLogo {...settings} text={GOD.fn.lang('system.list_reload')} />
      </Touch>
    );
  }
  if (ListEmptyComponent === true) {
    return <FaintLogo {...settings} text={settings.ListEmptyComponentText} />;
  }
  return isValidElement(ListEmptyComponent) ? ListEmptyComponent : null;
}

/** The empty view of search results. */
export const NothingFound = () => <FaintLogo text={GOD.fn.lang('system.list_null')} />;

export function FaintLogo({
  text = '',
  EmptyMarginTop = GOD.WIN_HEIGHT / 3 - 30,
  ListLoadComponentIcon,
}: EmptyProps & { text?: string }) {
  return (
    <View style={[styles.box, { marginTop: EmptyMarginTop }]}>
      <View style={styles.logoBox}>
        <Icon name="icon-diy-logo" width={70} style={styles.logo} {...ListLoadComponentIcon} />
      </View>
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  untouchable: { pointerEvents: 'none' },
  box: { width: '100%', alignItems: 'center', justifyContent: 'center' },
  logoBox: { width: '100%', height: 100, alignItems: 'center', justifyContent: 'flex-end' },
  logo: { opacity: 0.1 },
  text: { marginTop: 10, fontSize: 12, color: '#3f536c', textAlign: 'center' },
});
