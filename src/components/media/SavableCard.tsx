// A card with a button that saves it as a picture. The picture does not contain the buttons.
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';

import { space, tint } from '@/app/look';
import { CapturedView } from '@/platform/pictures/CapturedView';

import { Icon } from '../icon';
import { Touch } from '../Touch';
import { useSavedView } from './useSavedView';

interface Props {
  close(): void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

export function SavableCard({ close, style, children }: Props) {
  const { view, isSave, save } = useSavedView();
  return (
    <CapturedView ref={view} style={[styles.card, style]}>
      {children}
      <Touch disabled={isSave} onPress={save} style={styles.save}>
        <Text style={styles.saveText}>{isSave ? '' : '保存图片'}</Text>
      </Touch>
      {!isSave && (
        <Touch accessibilityLabel="关闭" hitSlop={space.near} onPress={close} style={styles.close}>
          <Icon name="icon-df-close3" size={24} color={tint.hint} />
        </Touch>
      )}
    </CapturedView>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.edge, borderRadius: 12, backgroundColor: tint.white },
  save: { alignSelf: 'center', paddingHorizontal: space.edge },
  saveText: { height: 22, lineHeight: 22, fontSize: 15, color: tint.link },
  close: { position: 'absolute', top: space.apart, right: space.apart },
});
