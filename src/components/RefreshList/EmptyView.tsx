// What a list without rows shows: until its first answer the loading view, then the empty view.
import { isValidElement } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { Icon } from '@/components/icon';

import type { EmptyProps } from './props';

export function emptyView(settings: EmptyProps, isFirstLoadEnd: boolean) {
  const { ListEmptyComponent, LoadingComponent, isLoadingComponent = true } = settings;
  if (!isFirstLoadEnd && isLoadingComponent && ListEmptyComponent !== null) {
    return (
      LoadingComponent ?? (
        <View style={styles.untouchable}>
          <FaintLogo {...settings} text={settings.ListLoadDataText} />
        </View>
      )
    );
  }
  if (ListEmptyComponent === true) {
    return <FaintLogo {...settings} text={settings.ListEmptyComponentText} />;
  }
  return isValidElement(ListEmptyComponent) ? ListEmptyComponent : null;
}

/** For lists that are searched. */
export const NothingFound = () => <FaintLogo text={GOD.fn.lang('system.list_null')} />;

function FaintLogo({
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
