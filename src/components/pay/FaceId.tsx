// The face check that the server asks for before some steps: a page above all screens that ends with a pass.
import { lazy, Suspense } from 'react';
import { StyleSheet, View } from 'react-native';

import type { ActionAlias } from '@/app/server/actionTable';
import type { Answer } from '@/app/server/Http';

import { HeaderBar } from '../header/HeaderBar';
import { Popup } from '../popup/Popup';
import { WidgetPalette } from '../WidgetPalette';

export interface FaceIdOptions {
  /** The action that checks the photo. */
  url?: ActionAlias;
  /** Called when the user wants to leave without a pass; it closes the page itself. */
  isForce?: false | (() => unknown);
}

const colors = WidgetPalette.FaceId;

const FaceIdCamera = lazy(async () => ({
  default: (await import('./FaceIdCamera')).FaceIdCamera,
}));

export class FaceId extends Popup {
  /** False while a check is open. `callback` gets the passing answer, once, when the page has gone. */
  static open(
    requestData: Record<string, unknown> = {},
    callback?: (answer: Answer) => unknown,
    { url = '@face_verify', isForce = false }: FaceIdOptions = {},
  ) {
    let tellShown = () => {};
    const whenShown = new Promise<void>((resolve) => (tellShown = resolve));
    const leave = () => (isForce ? void isForce() : FaceId.close());
    const key = FaceId.present({
      kind: 'popup',
      style: StyleSheet.absoluteFill,
      onShown: tellShown,
      onCloseRequest: leave,
      content: (
        <View style={styles.page}>
          <HeaderBar
            centerTitle="lang.system.face_verify_title"
            leftBar={{ name: 'icon-df-close3', size: 20, color: colors.closeIconColor }}
            leftOnPress={leave}
          />
          <Suspense fallback={null}>
            <FaceIdCamera
              url={url}
              requestData={requestData}
              whenShown={whenShown}
              onPass={(answer) => {
                // The user may have left meanwhile, and opened another check.
                if (FaceId.overlayId === key) FaceId.close(false);
                callback?.(answer);
              }}
            />
          </Suspense>
        </View>
      ),
    });
    return key;
  }

  static override close(animated = false) {
    FaceId.overlayView?.close(animated);
    FaceId.isOpen = false;
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.container } });
