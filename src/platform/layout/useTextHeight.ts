// Makes a text field as high as its text where the browser ignores `fieldSizing`, such as Safari before version 26.2.
import { type RefObject, useLayoutEffect } from 'react';
import { StyleSheet, type TextStyle } from 'react-native';

import { useWindowSize } from './window';

const IS_NEEDED = typeof CSS !== 'undefined' && !CSS.supports('field-sizing', 'content');

function useMeasuredHeight(field: RefObject<unknown>, style: unknown) {
  // The lines change when the phone is turned.
  useWindowSize();
  useLayoutEffect(() => {
    const { fieldSizing } = StyleSheet.flatten(style as TextStyle) as { fieldSizing?: string };
    const element = field.current as HTMLTextAreaElement;
    // The field of a covered screen has no height.
    if (fieldSizing !== 'content' || !element.clientHeight) return;
    const frame = element.parentElement!;
    // Otherwise a page that is scrolled to its end would jump while the field is measured.
    frame.style.minHeight = `${frame.offsetHeight}px`;
    element.style.height = '0';
    element.style.height = `${element.scrollHeight}px`;
    frame.style.minHeight = '';
  });
}

export const useTextHeight = IS_NEEDED ? useMeasuredHeight : () => {};
