// Fields of a form below each other, each behind its name: texts to be typed, and values to be chosen or read.
import type { ComponentProps } from 'react';
import { StyleSheet, type TextStyle, View } from 'react-native';

import { space, tint } from '@/app/look';
import { FormField } from '@/components/fields/FormField';
import type { InputProps } from '@/components/fields/Input';
import { PickRow } from '@/components/pickers/PickRow';

import { FieldLabel, type LabelProps } from './FieldLabel';

interface Named extends Pick<LabelProps, 'isRequired' | 'note'> {
  /** May have two lines. */
  label: string;
}

/** The values of a form begin below each other. */
export const SideLabel = (props: LabelProps) => (
  <View style={styles.side}>
    <FieldLabel {...props} />
  </View>
);

interface TextRowProps extends Named, InputProps {
  /** May take several lines, so that all of it can be checked. */
  isLong?: boolean;
  /** It goes on with what the row above has begun, and needs no name before it. */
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
    // Phones grow a field with its text; a browser has to be told.
    fieldSizing: 'content',
  } as TextStyle,
});

const INPUT = { container: styles.field };
const LONG = {
  input: { ...INPUT, height: true, style: styles.long },
  // Enter goes on to the next field here, too.
  inputProps: { multiline: true, blurOnSubmit: true },
} as const;
