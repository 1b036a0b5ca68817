// The fields of the two forms that send money.
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';

import { space } from '@/app/look';
import { Input, type InputProps } from '@/components/fields/Input';

/** At most two decimals. */
export const AmountField = (props: InputProps) => (
  <Input
    placeholder="0.00"
    replace="money-2"
    type="decimal-pad"
    maxLength={10}
    allowClear={false}
    {...props}
  />
);

interface WordsProps extends InputProps {
  textStyle: StyleProp<TextStyle>;
  getValue(text: string): void;
}

const withoutLineBreaks = (text: string) => text.replace(/[\r\n]+/g, '');

/** A short text that is sent with the money. Line breaks and surrounding spaces are removed. */
export const WordsField = ({ textStyle, getValue, ...input }: WordsProps) => (
  <Input
    maxLength={25}
    underline={false}
    replace={withoutLineBreaks}
    inputProps={{ multiline: true, blurOnSubmit: true }}
    input={{ style: [styles.words, textStyle] }}
    getValue={(text) => getValue(text.trim())}
    {...input}
  />
);

const styles = StyleSheet.create({
  words: {
    minHeight: 60,
    maxHeight: 120,
    padding: space.apart,
    borderRadius: 8,
    fontSize: 16,
  },
});
