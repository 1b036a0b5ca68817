// The invitation as a poster. It is rendered outside the window, so that it can be saved at any time.
import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { RNImagePicker } from '@/components/media/RNImagePicker';
import { useWindowSize } from '@/platform/layout/window';
import { CapturedView } from '@/platform/pictures/CapturedView';

import { InviteBackdrop } from './InviteBackdrop';
import { InviteCard } from './InviteCard';

export interface PosterHandle {
  /** Saves the poster to the photo album, and shows the user whether that worked. */
  onSave(callback: () => void): void;
}

interface Props {
  ref: Ref<PosterHandle>;
  inviteId: string;
  link: string;
}

export function InvitationShare({ ref, ...invitation }: Props) {
  const poster = useRef<View>(null);
  const { width, height } = useWindowSize();
  useImperativeHandle(ref, () => ({
    onSave(callback) {
      RNImagePicker.saveViewShot(poster.current, callback);
    },
  }));
  return (
    <View aria-hidden style={[styles.place, { width, top: height, left: width }]}>
      <CapturedView ref={poster} style={styles.poster}>
        <InviteBackdrop />
        <InviteCard {...invitation} isPicture />
      </CapturedView>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', pointerEvents: 'none' },
  poster: { paddingVertical: 30, borderRadius: 15, overflow: 'hidden' },
});
