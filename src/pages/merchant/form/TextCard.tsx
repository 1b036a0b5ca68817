// A form field for a longer text, on its own card.
import type { Ref } from 'react';
import { StyleSheet, type TextStyle } from 'react-native';

import { space, tint } from '@/app/look';
import { FormField } from '@/components/fields/FormField';
import type { InputHandle } from '@/components/fields/Input';

import { FormCard } from './cards';
import { FieldLabel } from './FieldLabel';

interface Props {
  ref?: Ref<InputHandle>;
  title: string;
  placeholder: string;
  text: string;
  /** Maximum length. An initial text that is longer is not cut. */
  most?: number;
  isRequired?: boolean;
  onChange(text: string): void;
}

export function TextCard({ ref, title, placeholder, text, most, isRequired, onChange }: Props) {
  return (
    <FormCard>
      <FieldLabel title={title} isRequired={isRequired} />
      <FormField
        ref={ref}
        label={title}
        title={null}
        underline={false}
        placeholder={placeholder}
        defaultValue={text}
        maxLength={most && Math.max(most, text.length)}
        inputProps={{ multiline: true, accessibilityLabel: title }}
        inputStyle={styles.text}
        getValue={onChange}
      />
    </FormCard>
  );
}

const styles = StyleSheet.create({
  text: {
    minHeight: 100,
    maxHeight: 240,
    paddingVertical: space.near,
    paddingHorizontal: space.apart,
    borderRadius: 8,
    lineHeight: 22,
    backgroundColor: tint.panel,
    // On phones a field grows with its text; browsers need this style.
    fieldSizing: 'content',
  } as TextStyle,
});
