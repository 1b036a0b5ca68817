// A field of the app's forms, with a moving title and an underline. The Enter key goes to the next field.
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';

import { useEnterKey } from './enterKey';
import { Input, type InputProps } from './Input';
import { Icon } from '../icon';

interface Props extends InputProps {
  label: string;
  /** Name of an icon before the text. */
  icon?: string;
}

export function FormField({ label, icon, inputProps, ...input }: Props) {
  const enterKey = useEnterKey();
  return (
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
      inputRef={enterKey.inputRef}
      inputProps={{ ...enterKey.inputProps, ...inputProps }}
    />
  );
}

const styles = StyleSheet.create({ icon: { marginRight: 10 } });
