// The user's rewards: the sums, and the records of one kind at a time.
import { Component, createRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenProps } from '@/app/screen';
import { readRecord } from '@/app/server/ask';
import type { Answer } from '@/app/server/Http';
import { HeaderBar } from '@/components/header/HeaderBar';
import { fittingFigures } from '@/components/pay/figures';
import { RecordCard } from '@/components/records/RecordCard';
import { recordsLook } from '@/components/records/recordsLook';
import { PagedList, type PagedListHandle } from '@/components/RefreshList';
import { GreenCard } from '@/components/GreenCard';
import { TabBar } from '@/components/tabs/TabBar';
import { asItCame, readOver, type Told } from '@/utils/shape';

export const rewardSums = {
  bouns_all: '--',
  bouns_buy: '--',
  bouns_video: '--',
  bouns_friends: '--',
  bouns_other: '--',
} as const;

export const rewardRecord = {
  number: '',
  name: '',
  money: '',
  time: '',
  run_state_show: '',
  /** Colour of `run_state_show`. */
  color: '',
  tips: '',
} as const;

export const rewardPage = { bounsListArray: [rewardRecord] } as const;

type Sums = Told<typeof rewardSums>;
type Row = Told<typeof rewardRecord>;

/** The index is the server's number of the kind. */
const KINDS = [
  { title: '消费奖励', sum: 'bouns_buy' },
  { title: '看视频奖励', sum: 'bouns_video' },
  { title: '邀请奖励', sum: 'bouns_friends' },
  { title: '其他奖励', sum: 'bouns_other' },
] as const;
const TABS = KINDS.map(({ title }) => ({ key: title, title }));

interface State {
  /** Index of the kind whose records are shown. */
  selIndex: number;
  sums: Sums;
}

export default class RewardsRecord extends Component<ScreenProps, State> {
  override state: State = { selIndex: 0, sums: rewardSums };

  private readonly list = createRef<PagedListHandle<Row>>();

  /** The list reloads by itself when the kind changes. */
  private readonly select = (selIndex: number) => {
    if (selIndex === this.state.selIndex) void this.list.current?.reload();
    else this.setState({ selIndex });
  };

  private readonly takeSums = (answer: Answer) => {
    const received = readRecord(answer, asItCame);
    this.setState(({ sums }) => ({ sums: readOver(received, rewardSums, sums) }));
  };

  override render() {
    const { selIndex, sums } = this.state;
    return (
      <View style={styles.page}>
        <HeaderBar theme="transparent" centerTitle="奖励记录" navigation={this.props.navigation} />
        <PagedList
          {...recordsLook}
          ref={this.list}
          reloadsOnReturn
          hidesReason
          action="bouns_list_all"
          fields={{ type: selIndex }}
          page={rewardPage}
          identify={noId}
          EmptyMarginTop={space.edge}
          onAnswer={this.takeSums}
          renderItem={renderReward}
          ListHeaderComponent={
            <View style={styles.head}>
              <View style={styles.sums}>
                <SumsCard {...sums} />
              </View>
              <TabBar
                routes={TABS}
                index={selIndex}
                activeColor={GOD.Theme.theme}
                inactiveColor={tint.faint}
                onPress={this.select}
              />
            </View>
          }
        />
      </View>
    );
  }
}

const SumsCard = ({ bouns_all, ...sums }: Sums) => (
  <GreenCard>
    <View style={styles.all}>
      <Text style={styles.label}>全部奖励</Text>
      <Text numberOfLines={1} style={[styles.white, fittingFigures(bouns_all, 36, 260)]}>
        {bouns_all}
      </Text>
    </View>
    <View style={styles.columns}>
      {KINDS.map(({ title, sum }, place) => (
        <View key={sum} style={[styles.column, place > 0 && styles.divided]}>
          <Text numberOfLines={1} style={styles.label}>
            {title}
          </Text>
          <Text numberOfLines={1} style={[styles.white, fittingFigures(sums[sum], 17, 62)]}>
            {sums[sum]}
          </Text>
        </View>
      ))}
    </View>
  </GreenCard>
);

/** Rewards have no id: `number` belongs to the order, which may have earned several rewards. */
const noId = () => '';

const renderReward = ({ item }: { item: Row }) => (
  <RecordCard
    lines={[
      { label: '单号', value: item.number },
      { label: '名称', value: item.name },
      { label: '数量', value: item.money },
      { label: '时间', value: item.time },
      {
        label: '状态',
        value: item.run_state_show,
        ...(item.color !== '' && { color: item.color }),
      },
      { label: '备注', value: item.tips },
    ]}
  />
);

const styles = StyleSheet.create({
  page: { flex: 1 },
  head: { gap: space.near, paddingTop: space.near },
  sums: { paddingHorizontal: space.apart },
  all: { alignItems: 'center', gap: space.tight, paddingTop: 20, paddingBottom: space.edge },
  label: { maxWidth: '100%', fontSize: 12, color: 'rgba(255,255,255,.9)' },
  white: { color: tint.white },
  columns: { flexDirection: 'row', paddingBottom: space.edge },
  column: { flex: 1, alignItems: 'center', gap: space.tight, paddingHorizontal: 2 },
  divided: { borderLeftWidth: StyleSheet.hairlineWidth, borderLeftColor: 'rgba(255,255,255,.4)' },
});
