// A longer text of a form, on a card of its own.
import type { Ref } from 'react';
import { StyleSheet, type TextStyle } from 'react-native';

import { space, tint } from '@/app/look';
import { Input, type InputHandle } from '@/components/form/Input';

import { FieldLabel } from './FieldLabel';
import { FormCard } from './FormCard';

interface Props {
  ref?: Ref<InputHandle>;
  title: string;
  placeholder: string;
  text: string;
  isRequired?: boolean;
  onChange(text: string): void;
}

export const TextCard = ({ ref, title, placeholder, text, isRequired, onChange }: Props) => (
  <FormCard>
    <FieldLabel title={title} isRequired={isRequired} />
    <Input
      ref={ref}
      placeholder={placeholder}
      defaultValue={text}
      inputProps={{ multiline: true, accessibilityLabel: title }}
      inputStyle={styles.text}
      getValue={onChange}
    />
  </FormCard>
);

const styles = StyleSheet.create({
  text: {
    minHeight: 100,
    maxHeight: 240,
    paddingVertical: space.near,
    paddingHorizontal: space.apart,
    borderRadius: 8,
    lineHeight: 22,
    backgroundColor: tint.panel,
    // Phones grow a field with its text; a browser has to be told.
    fieldSizing: 'content',
  } as TextStyle,
});
