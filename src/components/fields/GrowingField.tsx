// A field for messages and comments, which grows with its text up to a maximum height.
import { StyleSheet, type TextStyle } from 'react-native';

import { space } from '@/app/look';

import { Input, type InputProps } from './Input';

interface Props extends InputProps {
  label: string;
  /** The height with one line, and the maximum height. */
  heights?: readonly [least: number, most: number];
}

export const GrowingField = ({ label, heights = HEIGHTS, ...input }: Props) => (
  <Input
    maxLength={300}
    underline={false}
    allowClear={false}
    inputProps={{ multiline: true, accessibilityLabel: label }}
    input={{ height: true, style: [styles.field, growthOf(heights)] }}
    {...input}
  />
);

/** The height of a field with one line, and of the buttons beside the field. */
export const FIELD_HEIGHT = 45;
const LINE = 22;
const MAX_LINES = 5;
const HEIGHTS = [FIELD_HEIGHT, FIELD_HEIGHT + (MAX_LINES - 1) * LINE] as const;

const growthOf = ([minHeight, maxHeight]: readonly [number, number]) => {
  const room = (minHeight - LINE) / 2;
  return { minHeight, maxHeight, paddingVertical: room, scrollPaddingBottom: room };
};

const styles = StyleSheet.create({
  field: {
    paddingHorizontal: space.edge,
    fontSize: 16,
    lineHeight: LINE,
    // On phones a field grows with its text; browsers need this style.
    fieldSizing: 'content',
  } as TextStyle,
});
