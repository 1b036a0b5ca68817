// A list of what the user has bought or received. If it is empty, a button leads to the page that sells it.
import { type ReactElement, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { space } from '@/app/look';
import type { ScreenNavigation } from '@/app/screen';
import type { ActionName } from '@/app/server/actionTable';
import { HeaderBar } from '@/components/header/HeaderBar';
import { recordsLook } from '@/components/records/recordsLook';
import { PagedList, type PagedListHandle } from '@/components/RefreshList';
import { MainButton } from '@/components/buttons/MainButton';
import type { PageShape, Shape, Told } from '@/utils/shape';

interface Props<RowShape extends Shape> {
  navigation: ScreenNavigation;
  title: string;
  action: ActionName;
  page: PageShape<RowShape>;
  identify?(row: Told<RowShape>): unknown;
  renderItem(info: { item: Told<RowShape> }): ReactElement;
  emptyText?: string;
  /** The page that sells what the list shows. With `isInHeader`, the header has a button to it, too. */
  source: { title: string; route: 'VipOpen' | 'VipCaptain'; isInHeader?: boolean };
}

export function RecordPage<const RowShape extends Shape>(props: Props<RowShape>) {
  const { navigation, title, emptyText, source, ...records } = props;
  const list = useRef<PagedListHandle<Told<RowShape>>>(null);
  const [isEmpty, setEmpty] = useState(false);
  const openSource = () => navigation.navigate(source.route);
  return (
    <View style={styles.page}>
      <HeaderBar
        centerTitle={title}
        navigation={navigation}
        rightTitle={source.isInHeader ? source.title : undefined}
        rightOnPress={source.isInHeader ? openSource : undefined}
        barFlex={[3, 4, 3]}
      />
      <PagedList
        {...recordsLook}
        {...records}
        ListEmptyComponentText={emptyText ?? recordsLook.ListEmptyComponentText}
        hidesReason
        ref={list}
        reloadsOnReturn
        onAnswer={() => setEmpty(!list.current?.model()?.listData.length)}
      />
      {isEmpty && <MainButton title={source.title} style={styles.button} onPress={openSource} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  button: { margin: space.apart },
});
