// A search field: round for a header, or a full row of the page.
import { useRef } from 'react';
import { StyleSheet } from 'react-native';

import { space, tint } from '@/app/look';
import { keyboard } from '@/platform/keyboard/keyboard';

import { Input, type InputProps } from '../fields/Input';
import { Icon } from '../icon';
import { Touch } from '../Touch';
import { WidgetPalette } from '../WidgetPalette';

export interface SearchFieldProps extends InputProps {
  /** Makes the field a row of the page with this height. */
  height?: number;
  /** Called with the word when the user stops typing. The function of the first render is used. */
  onSearch?(word: string): void;
  /** The time without typing before `onSearch` is called, in ms. */
  wait?: number;
  /** Adds a search button, which calls this function with the word. */
  onSubmit?(word: string): void;
  submitLabel?: string;
  /** False: the search key of the keyboard does not call `onSubmit`. */
  hasSearchKey?: boolean;
}

export function SearchField({
  height,
  onSearch,
  wait,
  onSubmit,
  submitLabel = '搜索',
  hasSearchKey = true,
  ...input
}: SearchFieldProps) {
  const word = useRef('');
  const submit =
    onSubmit &&
    (() => {
      // The keyboard would cover the results.
      keyboard.dismiss();
      onSubmit(word.current);
    });
  return (
    <Input
      placeholder="搜索"
      input={{ style: height ? { minHeight: height } : styles.roundText }}
      inputProps={
        submit && hasSearchKey
          ? {
              returnKeyType: 'search',
              // Shown above an iPhone's number pad, which has no such key.
              inputAccessoryViewButtonLabel: submitLabel,
              onSubmitEditing: submit,
            }
          : undefined
      }
      addonPrefixStyle={styles.glass}
      addonPrefix={
        !submit && (
          <Icon name="icon-df-search" size={20} color={WidgetPalette.SelectList.inputIcon} />
        )
      }
      addonSuffix={
        submit && (
          <Touch
            accessibilityLabel={submitLabel}
            style={[styles.button, { height: height ?? ROUND }]}
            onPress={submit}
          >
            <Icon name="icon-df-search" size={height ? 22 : 20} color={tint.soft} />
          </Touch>
        )
      }
      {...input}
      style={[styles.field, height ? styles.row : styles.round, input.style]}
      getValue={(text, isValid) => {
        word.current = text;
        input.getValue?.(text, isValid);
      }}
      debounce={onSearch && { callback: onSearch, wait }}
    />
  );
}

const ROUND = 35;

const styles = StyleSheet.create({
  field: { paddingLeft: space.apart },
  row: { backgroundColor: tint.panel },
  round: { borderRadius: ROUND / 2, backgroundColor: tint.white },
  roundText: { minHeight: ROUND, fontSize: 14 },
  glass: { paddingRight: space.near },
  button: { justifyContent: 'center', paddingHorizontal: space.apart },
});
