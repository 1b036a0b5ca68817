// The field of a composer. It grows line by line with its text, and then the text scrolls.
import { StyleSheet, type TextStyle } from 'react-native';

import { space } from '@/app/look';

import { Input, type InputProps } from './Input';

interface Props extends InputProps {
  label: string;
}

export const GrowingField = ({ label, ...input }: Props) => (
  <Input
    maxLength={300}
    underline={false}
    allowClear={false}
    inputProps={{ multiline: true, accessibilityLabel: label }}
    input={{ height: true, style: styles.field }}
    {...input}
  />
);

/** Of one line, and of the buttons beside it. */
export const FIELD_HEIGHT = 45;
const LINE = 22;
const MOST_LINES = 5;

const styles = StyleSheet.create({
  field: {
    minHeight: FIELD_HEIGHT,
    maxHeight: MOST_LINES * LINE + FIELD_HEIGHT - LINE,
    paddingHorizontal: space.edge,
    paddingVertical: (FIELD_HEIGHT - LINE) / 2,
    fontSize: 16,
    lineHeight: LINE,
    // Phones grow a field with its text; a browser has to be told.
    fieldSizing: 'content',
    scrollPaddingBottom: (FIELD_HEIGHT - LINE) / 2,
  } as TextStyle,
});
