// The page of a goods: a clear header over its pictures, and below them all that is told of it.
import { type ReactNode, useRef } from 'react';
import { StyleSheet } from 'react-native';

import { space } from '@/app/look';
import type { WayBack } from '@/app/screen';
import { useWindowSize } from '@/platform/layout/window';

import type { HeaderBarHandle } from '../header/HeaderBar';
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

/** How far the page moves up before its header gets a ground; less in a narrow window, whose pictures are lower. */
const GROUND_FROM = 320;
/** Opaque: the texts of the page scroll below the title. */
const GROUND = '#acacad';

export function GoodsFrame({ navigation, title, children, ...banner }: Props) {
  const header = useRef<HeaderBarHandle>(null);
  const groundFrom = Math.min(GROUND_FROM, useWindowSize().width - GOD.APP_TOP_HEIGHT);
  return (
    <>
      <PictureHeader ref={header} navigation={navigation} title={title} />
      <PullScroll
        style={styles.scroll}
        contentContainerStyle={styles.content}
        onRefresh={banner.onLoad}
        onScroll={(offset) =>
          header.current?.setTheme(offset >= groundFrom ? GROUND : 'transparent')
        }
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
