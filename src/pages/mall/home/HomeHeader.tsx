// The red header of the mall's home.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenNavigation } from '@/app/screen';
import { goodsTint } from '@/components/goods/goodsTint';
import { HeaderBar, type HeaderBarProps } from '@/components/header/HeaderBar';
import { HeaderButton } from '@/components/header/HeaderButton';
import { Icon } from '@/components/icon';

/** There is no centre: the left and the right side share the width. */
export const MallHeader = (props: HeaderBarProps) => (
  <HeaderBar theme={goodsTint.red} border={false} barFlex={[2, 0, 3]} {...props} />
);

export const MallTitle = () => (
  <Text numberOfLines={1} style={styles.title}>
    Qiv商城
  </Text>
);

interface Props {
  navigation: ScreenNavigation;
  onService(): void;
  onSearch(): void;
}

export const HomeHeader = ({ navigation, onService, onSearch }: Props) => (
  <MallHeader
    navigation={navigation}
    leftLabel="返回"
    leftBar={
      <View style={styles.side}>
        <Icon name="icon-df-left" size={18} color={tint.white} />
        <MallTitle />
      </View>
    }
    rightBar={
      <View style={[styles.side, styles.buttons]}>
        <HeaderButton label="联系客服" onPress={onService}>
          <Icon name="icon-kefu1" size={22} color={tint.white} />
        </HeaderButton>
        <HeaderButton label="搜索" onPress={onSearch}>
          <Icon name="icon-df-search" size={22} color={tint.white} />
        </HeaderButton>
        <HeaderButton label="订单" onPress={() => navigation.navigate('MallOrder')}>
          <Text style={styles.title}>订单</Text>
        </HeaderButton>
      </View>
    }
  />
);

const styles = StyleSheet.create({
  side: { flexDirection: 'row', alignItems: 'center', gap: space.near },
  buttons: { gap: 20 },
  title: { flexShrink: 1, fontSize: 16, color: tint.white },
});
