// Tops up the balance with coins: shows the address to send them to, as a text and as a code.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { ask } from '@/app/server/ask';
import { oneAtATime } from '@/app/session/oneAtATime';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { useSavedView } from '@/components/media/useSavedView';
import { QrCode } from '@/components/QrCode';
import { PullScroll } from '@/components/screen/PullScroll';
import { Touch } from '@/components/Touch';
import { CapturedView } from '@/platform/pictures/CapturedView';

import type { DepositCoin } from './coin';

interface Props {
  data: DepositCoin;
  onRefresh(): Promise<unknown>;
}

const speedUp = oneAtATime(async (coin: string) => {
  const options = { showsSuccess: true, failure: '未收到结果，请以充值记录为准' };
  const answer = await ask('speed_input', {}, {}, options);
  if (answer === undefined) GOD.navigationRef?.navigate('DepositRecord', { coin });
});

export function DepositPane({ data, onRefresh }: Props) {
  const { address, coin, input_tips } = data;
  const { view, isSave, save } = useSavedView();
  return (
    <PullScroll onRefresh={onRefresh} contentContainerStyle={styles.content}>
      <View style={styles.box}>
        <CapturedView ref={view} style={styles.card}>
          <Advice {...data} />
          <Code {...data} />
          <Touch style={styles.address} onPress={() => GOD.fn.copy(address)}>
            <Text style={styles.addressText}>{address}</Text>
            {!isSave && (
              <Icon name="icon-df-copy2" size={12} color={tint.hint} style={styles.copy} />
            )}
          </Touch>
        </CapturedView>
        <View style={styles.buttons}>
          <Button title="加速到账" onPress={() => void speedUp(coin)} />
          <View style={styles.divider} />
          <Button title="保存二维码" onPress={save} />
        </View>
      </View>
      {input_tips !== '' && <Text style={styles.tips}>{input_tips}</Text>}
    </PullScroll>
  );
}

const Advice = ({ address_tips, coin_name }: DepositCoin) => (
  <View style={styles.advice}>
    <Icon name="icon-df-info2" size={14} color={ORANGE} />
    <Text style={styles.adviceText}>
      {address_tips || (
        <>
          仅向该地址转入<Text style={{ color: GOD.Theme.theme }}> {coin_name} </Text>相关资产
        </>
      )}
    </Text>
  </View>
);

const Code = ({ address_show, coin_ico }: DepositCoin) => (
  <View style={styles.frame}>
    {CORNERS.map((corner, index) => (
      <Icon
        key={index}
        name="icon-scan1"
        size={80}
        color={CORNERS.map((_, place) => (place === index ? PALE : 'transparent'))}
        style={[styles.corner, corner]}
      />
    ))}
    {address_show !== '' && (
      <QrCode value={address_show} size={180}>
        {coin_ico !== '' && (
          <View style={styles.coin}>
            <ImageUri source={{ uri: coin_ico }} style={styles.coinPicture} />
          </View>
        )}
      </QrCode>
    )}
  </View>
);

const Button = ({ title, onPress }: { title: string; onPress(): void }) => (
  <Touch style={styles.button} onPress={onPress}>
    <Text style={styles.buttonText}>{title}</Text>
  </Touch>
);

const ORANGE = '#fd7217';
const PALE = '#eef5ff';
/** In the order of the icon's shapes. */
const CORNERS = [
  { top: 0, left: 0 },
  { top: 0, right: 0 },
  { bottom: 0, right: 0 },
  { bottom: 0, left: 0 },
];

const styles = StyleSheet.create({
  content: { padding: space.apart, gap: space.apart },
  box: { overflow: 'hidden', borderRadius: 12, backgroundColor: tint.white },
  card: { alignItems: 'center', padding: space.edge, gap: 20, backgroundColor: tint.white },
  advice: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: space.apart,
    paddingVertical: space.near,
    borderRadius: 6,
    backgroundColor: '#ffefe5',
  },
  adviceText: { flex: 1, minWidth: 0, fontSize: 13, lineHeight: 18, color: ORANGE },
  frame: { width: 220, height: 220, alignItems: 'center', justifyContent: 'center' },
  corner: { position: 'absolute' },
  coin: { padding: 3, borderRadius: 18, backgroundColor: tint.white },
  coinPicture: { width: 30, height: 30, borderRadius: 15 },
  address: {
    alignSelf: 'stretch',
    paddingVertical: space.apart,
    paddingHorizontal: 26,
    borderRadius: 8,
    backgroundColor: tint.panel,
  },
  addressText: { textAlign: 'center', fontSize: 13, lineHeight: 20, color: tint.ink },
  copy: { position: 'absolute', right: 8, bottom: 8 },
  buttons: {
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: tint.line,
  },
  divider: { width: StyleSheet.hairlineWidth, height: 18, backgroundColor: tint.hint },
  button: { flex: 1, height: 50, alignItems: 'center', justifyContent: 'center' },
  buttonText: { fontSize: 15, color: tint.ink },
  tips: { paddingHorizontal: space.tight, fontSize: 13, lineHeight: 20, color: '#999' },
});
