// The invitation poster. In the saved picture, a code with the user's link replaces the buttons.
import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { BrandCode } from '@/components/BrandCode';
import { Icon, type IconProps } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { useSavedView } from '@/components/media/useSavedView';
import { Popup } from '@/components/popup/Popup';
import { Touch } from '@/components/Touch';
import { LinearGradient } from '@/platform/drawing/LinearGradient';
import { concealed } from '@/platform/layout/concealed';
import { useWindowSize } from '@/platform/layout/window';
import { CapturedView } from '@/platform/pictures/CapturedView';

import { posterSize } from './posterSize';

interface Poster {
  /** Address of the picture; its query may contain sizes. */
  url: string;
  link_url?: string;
  red_tips?: string;
}

export class PopSharePack extends Popup {
  static open(poster: Poster) {
    return PopSharePack.present({
      kind: 'popup',
      backdropOpacity: 0.8,
      content: <SharePack {...poster} close={() => PopSharePack.close()} />,
    });
  }
}

interface Props extends Poster {
  close?(ok: boolean): void;
}

export function SharePack({ url, link_url = '', red_tips = '', close }: Props) {
  const { view, isSave, save } = useSavedView();
  const window = useWindowSize();
  // The buttons must fit into a low window, too.
  const width = Math.min(window.width - 80, window.height / 2);
  const { height, band } = posterSize(url, width);
  const codeSize = 0.6 * band;

  const runSave = () => {
    // The picture would lack the code if it were saved before this module has loaded.
    import('@/platform/camera/qrCode').then(save, () =>
      GOD.fn.msg('lang.system.save_error', 'error'),
    );
  };
  const copy = () => GOD.fn.copy(link_url, '邀请链接已复制');
  const smallWidth = 0.45 * width - 20;
  return (
    <View style={styles.column}>
      <Close
        name="icon-df-close5"
        color="rgba(255,255,255,.8)"
        style={styles.corner}
        {...{ close }}
      />
      <CapturedView ref={view} style={[styles.poster, { width, height }]}>
        <ImageUri source={{ uri: url }} style={StyleSheet.absoluteFill} bgSize={60} />
        <View style={[styles.band, { height: band }, isSave && concealed]}>
          <Button title="保存海报 邀请好友" width={0.8 * width} shape={6.02} onPress={runSave} />
          <View style={styles.buttons}>
            <Button title="保存图片" width={smallWidth} shape={4.14} onPress={runSave} />
            <Button title="复制链接" width={smallWidth} shape={4.14} onPress={copy} />
          </View>
        </View>
        <View
          aria-hidden={!isSave}
          style={[styles.band, styles.invitation, { height: band }, !isSave && concealed]}
        >
          <View style={[styles.code, { width: codeSize, height: codeSize }]}>
            {link_url !== '' && <BrandCode text={link_url} size={codeSize} mark={20} />}
          </View>
          <Text numberOfLines={Math.floor(band / TIPS_LINE)} style={styles.tips}>
            {red_tips}
          </Text>
        </View>
      </CapturedView>
      <Close name="icon-close2" color={tint.white} style={styles.below} {...{ close }} />
    </View>
  );
}

function Close({ close, style, ...icon }: Pick<Props, 'close'> & IconProps) {
  return (
    <Touch accessibilityLabel="关闭" style={style} onPress={() => close?.(true)}>
      <Icon size={25} {...icon} />
    </Touch>
  );
}

interface ButtonProps {
  title: string;
  width: number;
  /** Width ÷ height. */
  shape: number;
  onPress(): void;
}

function Button({ title, width, shape, onPress }: ButtonProps) {
  const height = width / shape;
  return (
    <Touch hitSlop={8} onPress={onPress}>
      <LinearGradient
        colors={['#fff3c4', '#ffc94a']}
        style={[styles.button, { width, height, borderRadius: height / 2 }]}
      >
        <Text style={[styles.buttonText, { fontSize: Math.min(18, height * 0.48) }]}>{title}</Text>
      </LinearGradient>
    </Touch>
  );
}

const TIPS_LINE = 20;

const styles = StyleSheet.create({
  column: { alignItems: 'center' },
  corner: { alignSelf: 'flex-end', padding: 10, marginRight: -10 },
  below: { marginTop: 30, padding: 10 },
  poster: { borderRadius: 5, overflow: 'hidden', backgroundColor: '#fcecce' },
  band: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 14,
  },
  buttons: { flexDirection: 'row', gap: 20 },
  button: { alignItems: 'center', justifyContent: 'center' },
  buttonText: { fontWeight: '700', color: '#b3131f' },
  invitation: { flexDirection: 'row', paddingHorizontal: 20 },
  code: { backgroundColor: tint.white },
  tips: { flex: 1, minWidth: 0, fontSize: 14, lineHeight: TIPS_LINE, color: tint.white },
});
