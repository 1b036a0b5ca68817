// A page that lists money movements. The screen passes the title, the action with its fields, and the row:
//
//   <TradeRecordList
//     navigation={this.props.navigation}
//     title="充值记录"
//     action="user_input_list"
//     fields={({ date, date2 }) => ({ date, date2, coin })}
//     page={depositPage}
//     renderItem={({ item }) => <RecordRow title={item.coin_type} … />}
//   />
//
// With `tradeTypeGroup` the user can filter by day and by kind; `fields` gets the chosen filter.
import { type ComponentProps, type ReactNode, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { WayBack } from '@/app/screen';
import type { Fields } from '@/app/server/Http';
import type { Shape, Told } from '@/utils/shape';

import { HeaderBar } from '../header/HeaderBar';
import { PagedList, type PagedListHandle } from '../RefreshList';
import { FilterButtons } from './FilterButtons';
import { NO_FILTER, type RecordFilter, type TradeTypeItem } from './recordFilter';
import { recordsLook } from './recordsLook';

interface Props<RowShape extends Shape> extends Omit<
  ComponentProps<typeof PagedList<RowShape>>,
  'ref' | 'fields' | 'ListHeaderComponent'
> {
  navigation: WayBack;
  title: string;
  /** A title above the records. */
  heading?: string;
  /** Shown above the heading. Both scroll with the records. */
  top?: ReactNode;
  /** The kinds that the user can choose, besides "全部". */
  tradeTypeGroup?: readonly TradeTypeItem[];
  fields?(filter: RecordFilter): Fields;
}

export function TradeRecordList<const RowShape extends Shape>(props: Props<RowShape>) {
  const { navigation, title, heading, top, tradeTypeGroup, fields, ...records } = props;
  const [filter, setFilter] = useState(NO_FILTER);
  const list = useRef<PagedListHandle<Told<RowShape>>>(null);

  const change = (chosen: Partial<RecordFilter>) => {
    const next = { ...filter, ...chosen };
    setFilter(next);
    // A changed filter reloads the list by itself, because it changes `fields`.
    if (JSON.stringify(next) === JSON.stringify(filter)) void list.current?.reload(true);
  };

  return (
    <View style={styles.page}>
      <HeaderBar theme="transparent" centerTitle={title} navigation={navigation} />
      <PagedList
        hidesReason
        {...recordsLook}
        EmptyMarginTop={GOD.WIN_HEIGHT / 5}
        {...records}
        ref={list}
        reloadsOnReturn
        fields={fields?.(filter)}
        ListHeaderComponent={
          <>
            {top}
            {heading !== undefined && (
              <View style={styles.heading}>
                <Text numberOfLines={1} style={styles.headingText}>
                  {heading}
                </Text>
                {tradeTypeGroup && (
                  <FilterButtons
                    filter={filter}
                    tradeTypeGroup={tradeTypeGroup}
                    onChange={change}
                  />
                )}
              </View>
            )}
          </>
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.white },
  heading: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.apart,
    paddingHorizontal: space.edge,
  },
  headingText: { flexShrink: 1, fontSize: 17, fontWeight: '700', color: tint.ink },
});
