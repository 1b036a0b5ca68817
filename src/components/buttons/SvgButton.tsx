// A button of fixed size with a drawn background or a plain colour.
import { Children, isValidElement, type ReactNode } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { space, tint } from '@/app/look';
import { SvgView } from '@/platform/drawing/SvgView';

import { Icon, type IconProps } from '../icon';
import { Touch } from '../Touch';
import { buttonFace } from './buttonFace';

interface Props {
  width?: number;
  height?: number;
  /** 1: a plate with ornaments; 2: a filled tag with pointed ends; 3: an outlined tag; a colour: a plain box. */
  type?: number | string;
  /** The colour of the drawn background; a list for type 1. */
  color?: string | readonly string[];
  title?: ReactNode;
  fontSize?: number;
  fontStyle?: StyleProp<TextStyle>;
  /** Shown before the title. */
  icon?: ReactNode | Partial<IconProps>;
  children?: ReactNode;
  fontContainer?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  /** If missing, the button can't be pressed. */
  onPress?: (() => unknown) | null;
  activeOpacity?: number;
}

export function SvgButton({ width = 128, height = 36, type, icon, title = '', ...props }: Props) {
  const isColor = typeof type === 'string' && !/^\d+$/.test(type);
  const kind = isColor ? 0 : Number(type);
  const titleColor = kind === 2 ? tint.white : kind === 3 ? GOD.Theme.theme : '#000';
  const box = [styles.box, { width, height }, isColor && { backgroundColor: type }, props.style];
  const face = buttonFace(kind, width, height, props.color);
  const textStyle = [
    styles.text,
    { color: titleColor, fontSize: props.fontSize ?? 12 },
    props.fontStyle,
  ];
  const renderPart = (part: ReactNode) =>
    typeof part === 'string' || typeof part === 'number' ? (
      <Text numberOfLines={1} style={textStyle}>
        {part}
      </Text>
    ) : (
      part
    );
  const content = (
    <>
      {face && (
        <View style={styles.face}>
          <SvgView markup={face} width={width} height={height} />
        </View>
      )}
      <View style={[styles.content, props.fontContainer]}>
        {Children.map([renderIcon(icon), title, props.children], renderPart)}
      </View>
    </>
  );
  const { onPress, activeOpacity = 0.85 } = props;
  if (typeof onPress !== 'function') return <View style={box}>{content}</View>;
  return (
    <Touch style={box} pressedStyle={{ opacity: activeOpacity }} onPress={() => onPress()}>
      {content}
    </Touch>
  );
}

function renderIcon(icon: Props['icon']) {
  if (!icon || isValidElement(icon) || typeof icon !== 'object') return icon as ReactNode;
  const { name, ...look } = icon as Partial<IconProps>;
  return name ? <Icon size={14} color={tint.white} {...look} name={name} /> : null;
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', borderRadius: 5 },
  face: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  content: {
    ...StyleSheet.absoluteFill,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: space.near,
  },
  text: { flexShrink: 1 },
});
