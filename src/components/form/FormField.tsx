// A field of the app's forms: its name rises out of it, and a line carries it.
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';

import { Input, type InputProps } from './Input';
import { Icon } from '../icon';

interface Props extends InputProps {
  label: string;
  /** Name of an icon before the text. */
  icon?: string;
}

export const FormField = ({ label, icon, ...input }: Props) => (
  <Input
    title={{ label, animate: true }}
    underline
    allowClear={false}
    addonPrefix={
      icon && (
        <View style={styles.icon}>
          <Icon name={icon} size={20} color={tint.faint} />
        </View>
      )
    }
    {...input}
  />
);

const styles = StyleSheet.create({ icon: { marginRight: 10 } });
