// The page of the scanner: the picture of the camera with a moving line, and buttons for the torch and the album.
import { isValidElement, type ReactElement, type ReactNode, useRef, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { tint } from '@/app/look';
import { withinLogin } from '@/app/session/ownership';
import type { CameraViewProps } from '@/platform/camera/cameraTypes';
import { CameraView } from '@/platform/camera/CameraView';
import { playEffect } from '@/platform/sound/playEffect';
import { scanPicture } from '@/platform/camera/scanPicture';
import { SvgView } from '@/platform/drawing/SvgView';
import { useLoop } from '@/platform/layout/useLoop';
import { useWindowSize } from '@/platform/layout/window';
import { forgive } from '@/platform/system/faults';

import { HeaderBar } from '../header/HeaderBar';
import { Icon, type IconColor } from '../icon';
import { type PickedImage, RNImagePicker } from '../media/RNImagePicker';
import { Touch } from '../Touch';

export interface ScannerOptions {
  title?: string;
  /** Shown between the two buttons instead of the hint. */
  centerBar?: ReactElement;
  /** Also reads bar codes. */
  isBarCode?: boolean;
  /** Reports every code that the camera reads, not only the first. */
  isRepeatScan?: boolean;
  /** Adds the button that reads a code from a picture of the album. */
  isPhotoScan?: boolean;
  flashTitle?: string;
  photoTitle?: string;
  cameraType?: CameraViewProps['facing'];
  /** 0 to 1. */
  zoom?: number;
  /** Further settings of the camera, which replace the scanner's own. */
  cameraProps?: CameraViewProps;
  renderTopView?: () => ReactNode;
  renderBottomView?: () => ReactNode;
  topViewStyle?: StyleProp<ViewStyle>;
  bottomViewStyle?: StyleProp<ViewStyle>;
}

interface Props extends ScannerOptions {
  onRead(text: string): void;
  onReadPhoto(text: string): void;
  onClose(): void;
}

const BEEP = require('@/assets/sounds/scanned.wav') as string | number;
const FOR_READING = { maxWidth: 1500, maxHeight: 1500 };
const LINE_MARGIN = 50;

export function QRScannerCamera(props: Props) {
  const { title = '', centerBar, isBarCode = false, isPhotoScan = true } = props;
  const { flashTitle = GOD.fn.lang('system.scan_title_flash') } = props;
  const { photoTitle = GOD.fn.lang('system.scan_title_photo') } = props;
  const [isLit, setLit] = useState(false);
  const hasRead = useRef(false);

  const read = (text: string) => {
    // A code without a text must not end the scan.
    if (!text || (hasRead.current && !props.isRepeatScan)) return;
    hasRead.current = true;
    playEffect(BEEP).catch(forgive('sound'));
    props.onRead(text);
  };
  const readPicture = async ({ uri }: PickedImage) => {
    const text = await withinLogin(scanPicture(uri).catch(forgive('scan')));
    if (!text) {
      GOD.fn.msg(GOD.fn.lang('system.scan_fail'), 'warning');
      return;
    }
    playEffect(BEEP).catch(forgive('sound'));
    props.onReadPhoto(text);
  };

  return (
    <View style={styles.page} testID="scanner">
      <CameraView
        facing={props.cameraType}
        zoom={props.zoom}
        torch={isLit}
        codes={isBarCode ? 'all' : 'qr'}
        style={StyleSheet.absoluteFill}
        testID="camera"
        onCode={read}
        {...props.cameraProps}
      />
      <ScanLine />
      <View style={[styles.top, props.topViewStyle]}>{props.renderTopView?.()}</View>
      <View style={[styles.bottom, props.bottomViewStyle]}>{props.renderBottomView?.()}</View>
      <HeaderBar
        theme="transparent"
        leftBar={<Icon name="icon-df-close1" size={22} color={CLOSE_COLORS} />}
        leftLabel="关闭"
        leftOnPress={props.onClose}
        centerTitle={title}
        centerTitleStyle={styles.title}
      />
      <View style={[styles.buttons, { bottom: 50 + GOD.SAFE_INSETS.bottom }]}>
        <RoundButton
          icon="icon-df-flash"
          color={isLit ? TORCH_ON : TORCH_OFF}
          title={flashTitle}
          onPress={() => setLit(!isLit)}
        />
        {isValidElement(centerBar) ? (
          centerBar
        ) : (
          <Text style={styles.hint}>
            {GOD.fn.lang(isBarCode ? 'system.scan_title2' : 'system.scan_title')}
          </Text>
        )}
        {isPhotoScan ? (
          <RoundButton
            icon="icon-df-picture"
            color="rgba(255,255,255,.6)"
            title={photoTitle}
            onPress={() => void RNImagePicker.launchImageLibrary(readPicture, FOR_READING)}
          />
        ) : (
          <View style={styles.button} />
        )}
      </View>
    </View>
  );
}

/** A line that repeatedly moves down across the middle of the window. */
function ScanLine() {
  const way = useLoop(2000);
  const { width, height } = useWindowSize();
  const translateY = way.interpolate({
    inputRange: [0, 1],
    outputRange: [height * 0.25, height * 0.75],
  });
  return (
    <Animated.View style={[styles.line, { transform: [{ translateY }] }]}>
      <SvgView markup={ARCH} width={width - 2 * LINE_MARGIN} height={10} />
    </Animated.View>
  );
}

interface RoundButtonProps {
  icon: string;
  color: IconColor;
  title: string;
  onPress(): void;
}

const RoundButton = ({ icon, color, title, onPress }: RoundButtonProps) => (
  <Touch style={styles.button} onPress={onPress}>
    <View style={styles.round}>
      <Icon name={icon} size={22} color={color} />
    </View>
    {title !== '' && (
      <Text numberOfLines={1} style={styles.buttonTitle}>
        {title}
      </Text>
    )}
  </Touch>
);

const ARCH =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 10" preserveAspectRatio="none">' +
  '<path d="M0 10Q50-10 100 10z" fill="#E14B4A"/></svg>';
const CLOSE_COLORS = ['rgba(255,255,255,.8)', 'transparent'];
const TORCH_ON = ['#1296db', '#1296db', '#D7D7D7'];
const TORCH_OFF = ['rgba(255,255,255,.6)', 'transparent', '#f8f8f8'];

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: '#000' },
  line: { position: 'absolute', left: LINE_MARGIN, right: LINE_MARGIN, pointerEvents: 'none' },
  top: { position: 'absolute', top: 0, left: 0, right: 0, height: 100, pointerEvents: 'box-none' },
  bottom: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    height: 100,
    pointerEvents: 'box-none',
  },
  title: { color: tint.white },
  buttons: {
    position: 'absolute',
    left: 40,
    right: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  button: { minWidth: 46, maxWidth: '33%', alignItems: 'center', gap: 6 },
  round: {
    width: 46,
    height: 46,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 23,
    backgroundColor: 'rgba(0,0,0,.4)',
  },
  buttonTitle: { maxWidth: '100%', color: tint.white, fontSize: 12 },
  hint: { flexShrink: 1, textAlign: 'center', color: tint.white, fontSize: 14 },
});
