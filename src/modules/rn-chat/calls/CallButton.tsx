// The round buttons of the call windows, and the telephone icon.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';

interface Props {
  icon: string;
  size?: number;
  /** Text below the button. `name` is its accessibility label, by default the same text. */
  label?: string;
  name?: string;
  color: string;
  iconColor?: string;
  /** Turns the telephone icon to its "hang up" position. */
  isHungUp?: boolean;
  onPress(): void;
}

export const callColors = { hangUp: '#da4a4a', accept: '#1bcf0e' } as const;

export const Receiver = (props: { size: number; color: string; isHungUp?: boolean }) => (
  <Icon
    name="icon-chat-diy-tel"
    height={props.size}
    color={props.color}
    style={props.isHungUp && styles.hungUp}
  />
);

export function CallButton({ icon, size = 36, label, name = label, ...props }: Props) {
  const { color, iconColor = tint.white, isHungUp, onPress } = props;
  return (
    <Touch accessibilityLabel={name} style={styles.column} onPress={onPress}>
      <View style={[styles.disc, { backgroundColor: color }]}>
        {icon === 'icon-chat-diy-tel' ? (
          <Receiver size={size - 4} color={iconColor} isHungUp={isHungUp} />
        ) : (
          <Icon name={icon} size={size} color={iconColor} />
        )}
      </View>
      <Text style={styles.label}>{label}</Text>
    </Touch>
  );
}

interface SwitchProps {
  isOn: boolean;
  /** Name of the device that the button turns on and off. */
  name: string;
  icon: string;
  size?: number;
  onPress(): void;
}

export const CallSwitch = ({ isOn, name, ...props }: SwitchProps) => (
  <CallButton
    {...props}
    label={`${name}${isOn ? '已开' : '已关'}`}
    color={isOn ? tint.white : 'rgba(0,0,0,.5)'}
    iconColor={isOn ? '#000' : tint.white}
  />
);

/** A smaller button without text, for the banner. */
export const BannerButton = (props: { isAccept?: boolean; onPress(): void }) => (
  <Touch
    accessibilityLabel={props.isAccept ? '接听' : '挂断'}
    style={[
      styles.small,
      { backgroundColor: props.isAccept ? callColors.accept : callColors.hangUp },
    ]}
    onPress={props.onPress}
  >
    <Receiver size={22} color={tint.white} isHungUp={!props.isAccept} />
  </Touch>
);

const styles = StyleSheet.create({
  column: { width: 100, alignItems: 'center', gap: space.apart },
  disc: { width: 80, height: 80, alignItems: 'center', justifyContent: 'center', borderRadius: 40 },
  label: { minHeight: 20, fontSize: 14, color: tint.white },
  hungUp: { transform: [{ rotate: '135deg' }] },
  small: {
    width: 50,
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 25,
  },
});
