import { StyleSheet, Text, View } from 'react-native';

import { GodComponent } from '@/components/GodComponent';
import { HeaderBar } from '@/components/header/HeaderBar';
import { ActionSheet } from '@/components/popup/ActionSheet';
import { Confirm } from '@/components/popup/Confirm';
import { OverlayPopMenu, PopoverPicker } from '@/components/popup/menus';
import { PullPicker } from '@/components/popup/PullPicker';

import { Buttons, useLog } from './Buttons';

export default function Popups() {
  const { log, note } = useLog();
  const menuAnchor = { x: GOD.WIN_WIDTH - 60, y: 0, width: 50, height: 40 };
  const actions: Record<string, () => unknown> = {
    确认: () => Confirm.open('删除这张银行卡？', () => note('已删除')),
    导航: () =>
      Confirm.open({ title: '导航到店', description: '上海市黄浦区中山东一路 18 号' }, [
        { text: 'lang.system.cancel' },
        { text: '百度地图', onPress: () => note('百度') },
        { text: '高德地图', onPress: () => note('高德') },
      ]),
    连开: () => {
      Confirm.open('第一个', () => Confirm.close());
      note(`第二个 ${Confirm.open('第二个')}`);
    },
    重开: () => {
      Confirm.open('旧的');
      Confirm.close();
      Confirm.open('新的', () => note('新的还在'));
    },
    语言: () => GodComponent.switchLanguage(),
    颜色: () => GodComponent.switchStokeColor(),
    单选: () =>
      PullPicker.show(null, ['快递', '自提', '同城配送'], 1, (item) => note(`选了${item}`), {
        itemType: 2,
      }),
    动作: () =>
      ActionSheet.show(
        null,
        [
          { title: '相册上传', onPress: () => note('相册') },
          { title: '拍照上传', disabled: true },
        ],
        { title: '取消', onPress: () => note('取消') },
      ),
    菜单: () =>
      PopoverPicker.show(menuAnchor, ['扫一扫', '添加朋友'], -1, (item) => note(item), {
        alignEnd: true,
      }),
    长按: () =>
      OverlayPopMenu.show({ x: 200, y: 500 }, [
        { title: '复制', icon: 'icon-df-copy', onPress: () => note('复制') },
      ]),
    提示: () => {
      GOD.fn.msg('已复制到剪贴板', 'success');
      GOD.fn.msg('网络不稳定', 'warning', 'bottom');
    },
    大提示: () => GOD.fn.msg('说话时间太短', 'info', 'center', true),
    加载: () => {
      GOD.fn.loading.show('lang.system.upload_text3');
      setTimeout(() => GOD.fn.loading.hide(), 1500);
    },
  };
  return (
    <>
      <HeaderBar centerTitle="弹层" rightTitle="收款记录" />
      <View style={styles.buttons}>
        <Buttons actions={actions} />
      </View>
      <Text testID="log">{log.join('，')}</Text>
    </>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, padding: 16 },
});
