// The page of a goods: a clear header over its pictures, and below them all that is told of it.
import { type ReactNode, useRef } from 'react';
import { StyleSheet } from 'react-native';

import { space } from '@/app/look';
import type { WayBack } from '@/app/screen';

import type { HeaderBarHandle } from '../header/HeaderBar';
import { headerShade } from '../header/headerShade';
import { PictureHeader } from '../header/PictureHeader';
import { PullScroll } from '../screen/PullScroll';
import { GoodsBanner } from './GoodsBanner';

interface Props {
  navigation: WayBack;
  title: string;
  /** Addresses of its pictures; null until the goods has come. */
  pictures: readonly string[] | null;
  /** Width of their thumbnails, where they come from the object store. */
  thumb?: number;
  onLoad(): Promise<unknown>;
  children: ReactNode;
}

/** So far up the page has moved when its header no longer stands over the pictures alone. */
const SHADE_FROM = 320;

export function GoodsFrame({ navigation, title, children, ...banner }: Props) {
  const header = useRef<HeaderBarHandle>(null);
  return (
    <>
      <PictureHeader ref={header} navigation={navigation} title={title} />
      <PullScroll
        style={styles.scroll}
        contentContainerStyle={styles.content}
        onRefresh={banner.onLoad}
        onScroll={(offset) => header.current?.setTheme(headerShade(offset, SHADE_FROM))}
      >
        <GoodsBanner {...banner} />
        {children}
      </PullScroll>
    </>
  );
}

const styles = StyleSheet.create({
  scroll: { flex: 1 },
  content: { gap: space.near },
});
