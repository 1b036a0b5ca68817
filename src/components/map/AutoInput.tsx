// A search field that searches by itself when the user pauses typing.
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';

import { space, tint } from '@/app/look';

import { Input, type InputHandle } from '../fields/Input';

interface AutoInputProps {
  value?: string;
  placeholder?: string;
  inputRef?: Ref<InputHandle>;
  onSearch(text: string): void;
  /** Length of the pause in ms. */
  wait?: number;
}

export function AutoInput({ value, placeholder = '', inputRef, onSearch, wait }: AutoInputProps) {
  return (
    <View style={styles.box}>
      <Input
        ref={inputRef}
        defaultValue={value}
        placeholder={placeholder}
        placeholderTextColor="rgba(0,0,0,.4)"
        inputStyle={styles.text}
        inputProps={{ returnKeyType: 'search' }}
        debounce={{ callback: onSearch, wait }}
      />
    </View>
  );
}

const HEIGHT = 34;

const styles = StyleSheet.create({
  box: {
    flex: 1,
    height: HEIGHT,
    justifyContent: 'center',
    paddingLeft: space.apart,
    borderRadius: HEIGHT / 2,
    backgroundColor: tint.panel,
  },
  text: { height: HEIGHT, fontSize: 14 },
});
