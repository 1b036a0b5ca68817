// The page of a product: a transparent header over its pictures, and the details below.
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
  /** Addresses of the pictures; null until the product has loaded. */
  pictures: readonly string[] | null;
  /** Width of the thumbnails, for pictures in the object store. */
  thumb?: number;
  onLoad(): Promise<unknown>;
  children: ReactNode;
}

/** Scroll position from which the header has a background; less in narrow windows, where the pictures are smaller. */
const BACKGROUND_FROM = 320;
/** Opaque, since the texts of the page scroll behind the title. */
const BACKGROUND = '#acacad';

export function GoodsFrame({ navigation, title, children, ...banner }: Props) {
  const header = useRef<HeaderBarHandle>(null);
  const backgroundFrom = Math.min(BACKGROUND_FROM, useWindowSize().width - GOD.APP_TOP_HEIGHT);
  return (
    <>
      <PictureHeader ref={header} navigation={navigation} title={title} />
      <PullScroll
        style={styles.scroll}
        contentContainerStyle={styles.content}
        onRefresh={banner.onLoad}
        onScroll={(offset) =>
          header.current?.setTheme(offset >= backgroundFrom ? BACKGROUND : 'transparent')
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
