// Rows of a form with the label on the left: text fields, and values to choose or to read.
import type { ComponentProps } from 'react';
import { StyleSheet, type TextStyle, View } from 'react-native';

import { space, tint } from '@/app/look';
import { FormField } from '@/components/fields/FormField';
import type { InputProps } from '@/components/fields/Input';
import { PickRow } from '@/components/pickers/PickRow';

import { FieldLabel, type LabelProps } from './FieldLabel';

interface Named extends Pick<LabelProps, 'isRequired' | 'note'> {
  /** May contain a line break. */
  label: string;
}

/** Has a fixed width, so that the values of all rows are aligned. */
export const SideLabel = (props: LabelProps) => (
  <View style={styles.side}>
    <FieldLabel {...props} />
  </View>
);

interface TextRowProps extends Named, InputProps {
  /** The field grows to several lines, so that the whole text is visible. */
  isLong?: boolean;
  /** Continues the row above and has no label. */
  isBelow?: boolean;
}

export function TextRow(props: TextRowProps) {
  const { label, isRequired, note, isLong, isBelow, inputProps, ...input } = props;
  return (
    <FormField
      label={label}
      title={null}
      underline={UNDERLINE}
      addonPrefix={
        isBelow ? undefined : <SideLabel title={label} isRequired={isRequired} note={note} />
      }
      addonPrefixStyle={styles.before}
      input={isLong ? LONG.input : INPUT}
      inputProps={{
        accessibilityLabel: label.replace('\n', ''),
        ...(isLong && LONG.inputProps),
        ...inputProps,
      }}
      {...input}
    />
  );
}

type ChoiceRowProps = Named & Omit<ComponentProps<typeof PickRow>, 'name' | 'label'>;

export const ChoiceRow = ({ label, isRequired, note, ...row }: ChoiceRowProps) => (
  <PickRow
    name={label}
    label={<SideLabel title={label} isRequired={isRequired} note={note} />}
    {...row}
  />
);

export const ROW_HEIGHT = 48;
const LINE = 20;
const UNDERLINE = { inactive: tint.line, width: StyleSheet.hairlineWidth };

const styles = StyleSheet.create({
  /** Room for six characters. */
  side: { width: 92 },
  before: { marginRight: space.near },
  field: { minHeight: ROW_HEIGHT },
  long: {
    minHeight: ROW_HEIGHT,
    maxHeight: ROW_HEIGHT + 3 * LINE,
    paddingVertical: (ROW_HEIGHT - LINE) / 2,
    lineHeight: LINE,
    // On phones a field grows with its text; browsers need this style.
    fieldSizing: 'content',
  } as TextStyle,
});

const INPUT = { container: styles.field };
const LONG = {
  input: { ...INPUT, height: true, style: styles.long },
  // Enter moves to the next field instead of starting a new line.
  inputProps: { multiline: true, blurOnSubmit: true },
} as const;
