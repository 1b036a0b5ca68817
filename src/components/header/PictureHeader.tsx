// A header on top of pictures, with a shade that makes it readable on any picture.
import type { Ref } from 'react';
import { StyleSheet } from 'react-native';

import { tint } from '@/app/look';
import type { WayBack } from '@/app/screen';

import { HeaderBar, type HeaderBarHandle } from './HeaderBar';

interface Props {
  ref?: Ref<HeaderBarHandle>;
  navigation: WayBack;
  title: string;
}

const SHADE = ['rgba(0,0,0,.4)', 'rgba(0,0,0,.15)'];
const DOWNWARDS = { start: { x: 0, y: 0 }, end: { x: 0, y: 1 } };

export const PictureHeader = ({ ref, navigation, title }: Props) => (
  <HeaderBar
    ref={ref}
    navigation={navigation}
    theme="rgba(0,0,0,.05)"
    border={false}
    background={SHADE}
    backgroundStyle={{ height: GOD.APP_TOP_HEIGHT }}
    linearGradient={DOWNWARDS}
    leftBar={{ name: 'icon-left', size: 16, color: tint.white }}
    centerTitle={title}
    centerTitleStyle={styles.title}
    containerStyle={styles.header}
  />
);

const styles = StyleSheet.create({
  header: { position: 'absolute', top: 0 },
  title: { color: tint.white },
});
