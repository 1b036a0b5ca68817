// The app's code scanner: the back camera full screen, or a picture of the album. It hands over the text and closes.
import { lazy, Suspense } from 'react';
import { StyleSheet, View } from 'react-native';

import { RNPermissions } from '../media/RNPermissions';
import { Popup } from '../popup/Popup';
import type { ScannerOptions } from './QRScannerCamera';

type Read = (text: string) => unknown;

const QRScannerCamera = lazy(async () => ({
  default: (await import('./QRScannerCamera')).QRScannerCamera,
}));

export class QRScanner extends Popup {
  /** The text read last. */
  static value = '';

  /** False while a scanner is open. `onRead` gets every text, then `onCamera` or `onPhoto` by where it came from. */
  static async open(
    onRead: Read,
    options: ScannerOptions & { animated?: boolean } = {},
    onCamera: Read = () => {},
    onPhoto: Read = () => {},
  ) {
    const { animated = true, ...settings } = options;
    await RNPermissions.hasCamera();
    const finish = (text: string, tellSource: Read) => {
      QRScanner.close(animated);
      QRScanner.value = text;
      onRead(text);
      tellSource(text);
    };
    return QRScanner.present({
      kind: 'popup',
      style: StyleSheet.absoluteFill,
      content: (
        <View style={styles.page}>
          <Suspense fallback={null}>
            <QRScannerCamera
              {...settings}
              onRead={(text) => finish(text, onCamera)}
              onReadPhoto={(text) => finish(text, onPhoto)}
              onClose={() => QRScanner.close(true)}
            />
          </Suspense>
        </View>
      ),
    });
  }

  static override close(animated = false) {
    QRScanner.overlayView?.close(animated);
    QRScanner.isOpen = false;
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#000' } });
