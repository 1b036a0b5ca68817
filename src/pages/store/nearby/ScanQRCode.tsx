// Scans a shop's payment code and opens the payment. A button opens the user's own code.
import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { openNamedRoute } from '@/app/routes';
import { isVerified } from '@/app/session/identity';
import { Icon } from '@/components/icon';
import { QRScanner } from '@/components/QRScanner';
import { Touch } from '@/components/Touch';
import { anyRequest } from '@/utils/url';

export class ScanQRCode {
  static open() {
    void QRScanner.open(pay, {
      centerBar: GOD.fn.isLogin(false) ? <PassportButton /> : undefined,
    });
  }
}

async function pay(text: string) {
  const { number, ID: user = '', money = '' } = anyRequest(text);
  if (!number) GOD.fn.msg('lang.system.scan_fail', 'warning');
  else if (await isVerified()) openNamedRoute('ConfirmPayment', { number, user, money });
}

const PassportButton = () => (
  <Touch
    style={styles.button}
    onPress={() => {
      QRScanner.close();
      GOD.navigationRef?.navigate('Invitation');
    }}
  >
    <View style={styles.round}>
      <Icon name="icon-qrcode" size={22} color={tint.white} />
    </View>
    <Text numberOfLines={1} style={styles.title}>
      我的护照码
    </Text>
  </Touch>
);

const ROUND = 46;

/** Looks like the scanner's own buttons beside it. */
const styles = StyleSheet.create({
  button: { maxWidth: '33%', alignItems: 'center', gap: 6 },
  round: {
    width: ROUND,
    height: ROUND,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ROUND / 2,
    backgroundColor: 'rgba(0,0,0,.4)',
  },
  title: { maxWidth: '100%', fontSize: 12, color: tint.white },
});
