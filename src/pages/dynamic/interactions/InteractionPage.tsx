// The page that lists either the comments on the user's posts, or their likes.
import { Component, createRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenProps } from '@/app/screen';
import type { ActionName } from '@/app/server/actionTable';
import { isGone, isListed } from '@/app/server/lookUp';
import { sendOnce } from '@/app/server/sendOnce';
import { HeaderBar } from '@/components/header/HeaderBar';
import { ImageUri } from '@/components/media/ImageUri';
import { Confirm } from '@/components/popup/Confirm';
import { PagedList, type PagedListHandle } from '@/components/RefreshList';
import { Touch } from '@/components/Touch';
import { read } from '@/utils/shape';

import { nameTint } from '../nameTint';
import { type DynamicInteraction, interactionPage } from '../post';

interface Props extends ScreenProps {
  title: string;
  action: ActionName;
  clearAction: ActionName;
  /** The field with the number of the post. */
  post: 'ask_parent_number' | 'ask_number';
}

const ROW = 80;

interface State {
  /** The user can only clear the list after seeing it. */
  isLoaded: boolean;
}

export class InteractionPage extends Component<Props, State> {
  override state: State = { isLoaded: false };

  private readonly list = createRef<PagedListHandle<DynamicInteraction>>();
  private readonly fields = read(this.props.route.params, { type: '' });

  private readonly cleanAsk = () => Confirm.open('确认清空吗？', () => void this.clear());

  private async clear() {
    const { action, clearAction } = this.props;
    const hasArrived = () => isGone(isListed(action, this.fields, interactionPage, () => true));
    const isCleared = await sendOnce(clearAction, this.fields, hasArrived);
    if (isCleared) await this.list.current?.reload(true);
  }

  private readonly renderItem = ({ item }: { item: DynamicInteraction }) => (
    <Row
      item={item}
      onPress={() =>
        this.props.navigation.navigate('DynamicDetails', { number: item[this.props.post] })
      }
    />
  );

  override render() {
    const { title, action, navigation } = this.props;
    const { isLoaded } = this.state;
    return (
      <View style={styles.page}>
        <HeaderBar
          theme="transparent"
          centerTitle={title}
          rightTitle={isLoaded ? '清空' : ''}
          navigation={navigation}
          rightOnPress={isLoaded ? this.cleanAsk : undefined}
          style={styles.header}
        />
        <PagedList
          ref={this.list}
          action={action}
          fields={this.fields}
          page={interactionPage}
          ItemLayout={ROW}
          footerContainerStyle={styles.footer}
          renderItem={this.renderItem}
          onAnswer={() => this.setState({ isLoaded: true })}
        />
      </View>
    );
  }
}

const Row = ({ item, onPress }: { item: DynamicInteraction; onPress(): void }) => (
  <Touch isRow style={styles.row} onPress={onPress}>
    <ImageUri
      source={{ uri: GOD.fn.thumb(item.ask_user_ico, 100) }}
      radius={6}
      style={styles.portrait}
    />
    <View style={styles.words}>
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.name}>
          {item.ask_uname}
        </Text>
        <Text numberOfLines={1} style={styles.type}>
          {item.ask_type}
        </Text>
      </View>
      <Text numberOfLines={1} style={styles.text}>
        {item.ask_content}
      </Text>
      <Text numberOfLines={1} style={styles.time}>
        {item.ask_time_show}
      </Text>
    </View>
  </Touch>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.white },
  header: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: tint.line },
  footer: { paddingBottom: 40 },
  row: {
    height: ROW,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.apart,
    paddingHorizontal: 15,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: tint.line,
  },
  portrait: { width: 40, height: 40 },
  words: { flex: 1, gap: space.tight },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: space.near },
  name: { flexShrink: 1, fontSize: 15, fontWeight: '600', color: nameTint },
  type: { flexShrink: 0, maxWidth: '50%', fontSize: 12, color: tint.faint },
  text: { fontSize: 14, color: tint.ink },
  time: { fontSize: 12, color: tint.hint },
});
