// A full-screen page to sign on with a finger. Only its own buttons close it.
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { oneAtATime } from '@/app/session/oneAtATime';
import { Icon } from '@/components/icon';
import { SignPad, type SignPadHandle } from './SignPad';
import { storedAt, uploadFiles } from '@/components/media/uploadFiles';
import { MainButton } from '@/components/buttons/MainButton';
import { Touch } from '@/components/Touch';
import { overlay } from '@/platform/overlay/layers';
import { release } from '@/platform/pictures/capture';

import type { Signature } from './draft';
import { SignatureTitle } from './SignatureTitle';

export function openSignaturePad(onSigned: (signature: Signature) => void) {
  const view = overlay.show({
    kind: 'view',
    onCloseRequest() {},
    content: (
      <SignaturePage
        onClose={() => view.close()}
        onSigned={(signature) => {
          view.close();
          onSigned(signature);
        }}
      />
    ),
  });
}

interface Props {
  onClose(): void;
  onSigned(signature: Signature): void;
}

const FAILED = '签名失败，请重试';

function SignaturePage({ onClose, onSigned }: Props) {
  const pad = useRef<SignPadHandle>(null);
  const [isSigned, setSigned] = useState(false);
  const latest = useRef(onSigned);
  latest.current = onSigned;
  const finish = useRef(
    oneAtATime(async () => {
      const picture = await new Promise<string | 0 | false>((resolve) =>
        pad.current!.save(resolve),
      );
      if (picture === 0) GOD.fn.msg('请书写您的签名', 'warning');
      else if (picture === false) GOD.fn.msg(FAILED, 'error');
      else {
        const path = await store(picture);
        if (path) {
          latest.current({ picture, path });
          return;
        }
        release(picture);
        GOD.fn.msg(FAILED, 'warning');
      }
    }),
  ).current;

  const { APP_STATUSBAR_HEIGHT, SAFE_INSETS } = GOD;
  return (
    <View style={styles.page}>
      <SignPad ref={pad} onFilled={setSigned} />
      <View style={[styles.top, { top: APP_STATUSBAR_HEIGHT + space.apart }]}>
        <SignatureTitle />
        <Icon
          name="icon-full-exit"
          size={22}
          wrapSize={44}
          color={tint.soft}
          onPress={onClose}
          touchArgs={{ accessibilityLabel: '退出签名' }}
        />
      </View>
      <View style={[styles.bottom, { bottom: SAFE_INSETS.bottom + space.edge }]}>
        {isSigned && (
          <Touch style={styles.clear} onPress={() => pad.current?.clear()}>
            <Text style={styles.clearText}>重新签名</Text>
          </Touch>
        )}
        <MainButton title="完成签名" style={styles.button} onPress={finish} />
      </View>
    </View>
  );
}

async function store(picture: string) {
  const wait = GOD.fn.loading.wait();
  const entry = { file: picture, uri: picture, name: picture, type: 'png' };
  const answer = await uploadFiles(entry, { path: 'sign' }, { isSilent: true });
  wait.end();
  return storedAt(answer);
}

const OVER_PAD = {
  position: 'absolute',
  left: space.edge,
  right: space.edge,
  flexDirection: 'row',
  alignItems: 'center',
  pointerEvents: 'box-none',
} as const;

const styles = StyleSheet.create({
  page: { ...StyleSheet.absoluteFill, backgroundColor: tint.white },
  top: { ...OVER_PAD, justifyContent: 'space-between' },
  bottom: { ...OVER_PAD, justifyContent: 'flex-end', gap: space.apart },
  clear: { padding: space.apart },
  clearText: { fontSize: 14, color: tint.link },
  button: { height: 40, paddingHorizontal: 20 },
});
