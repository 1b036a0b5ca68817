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
  /** Addresses of its pictures. */
  pictures: readonly string[];
  /** Width of their thumbnails, where they come from the object store. */
  thumb?: number;
  /** The goods could not be loaded. */
  isFailed: boolean;
  /** Loads it again. */
  onLoad(isPulled: boolean): Promise<unknown>;
  children: ReactNode;
}

/** So far up the page has moved when its header no longer stands over the pictures alone. */
const SHADE_FROM = 320;

export function GoodsFrame({ navigation, title, onLoad, children, ...banner }: Props) {
  const header = useRef<HeaderBarHandle>(null);
  return (
    <>
      <PictureHeader ref={header} navigation={navigation} title={title} />
      <PullScroll
        style={styles.scroll}
        contentContainerStyle={styles.content}
        onRefresh={() => onLoad(true)}
        onScroll={(offset) => header.current?.setTheme(headerShade(offset, SHADE_FROM))}
      >
        <GoodsBanner {...banner} onRetry={() => void onLoad(false)} />
        {children}
      </PullScroll>
    </>
  );
}

const styles = StyleSheet.create({
  scroll: { flex: 1 },
  content: { gap: space.near },
});
