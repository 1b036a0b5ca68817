// The card of a group, with the QR code for joining it.
import { Component, createRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import type { ScreenProps } from '@/app/screen';
import { BrandCode } from '@/components/BrandCode';
import { RNImagePicker } from '@/components/media/RNImagePicker';
import { MainButton } from '@/components/buttons/MainButton';
import { useWindowSize } from '@/platform/layout/window';

import { groupNumberOf } from './group';
import { GroupCard, GroupCardPage } from './GroupCardPage';

export default class ChatGroupInfoCode extends Component<ScreenProps> {
  static readonly SUBJECT = 'group_number';

  private readonly card = createRef<View>();

  private readonly save = () => RNImagePicker.saveViewShot(this.card.current);

  override render() {
    const { navigation, route } = this.props;
    const group_number = groupNumberOf(route);
    return (
      <GroupCardPage navigation={navigation} group_number={group_number}>
        {({ group_name, group_img }, linkUrl) => (
          <>
            <GroupCard
              ref={this.card}
              picture={group_img}
              title={group_name && `群聊：${group_name}`}
            >
              <Code link={linkUrl} />
              <Text style={styles.tip}>扫一扫二维码，加入群聊</Text>
            </GroupCard>
            <MainButton title="保存图片" onPress={this.save} />
          </>
        )}
      </GroupCardPage>
    );
  }
}

const SHARE = 0.7;
const MARGIN = 20;

function Code({ link }: { link: string }) {
  const side = useWindowSize().width * SHARE;
  return (
    <View style={[styles.code, { height: side }]}>
      {link !== '' && <BrandCode text={link} size={side - MARGIN} />}
    </View>
  );
}

const styles = StyleSheet.create({
  code: { alignItems: 'center', justifyContent: 'center' },
  tip: { fontSize: 12, color: tint.faint },
});
