// One line of text. If it is too long, its middle is left out; browsers can only cut the end.
import { useLayoutEffect, useRef } from 'react';
import { Text } from 'react-native';

import { useWindowSize } from '../layout/window';
import type { MiddleCutTextProps } from './drawingTypes';

export function MiddleCutText({ children: text, style }: MiddleCutTextProps) {
  const view = useRef<Text>(null);
  const { width } = useWindowSize();
  useLayoutEffect(() => shorten(view.current as unknown as HTMLElement, text), [text, width]);
  return (
    <Text ref={view} numberOfLines={1} style={style}>
      {text}
    </Text>
  );
}

/** Finds the number of letters that fit by binary search. A shortened line shows the whole text as its tooltip. */
function shorten(line: HTMLElement, text: string) {
  const letters = [...text];
  const show = (count: number) => {
    const [start, end] = [Math.ceil(count / 2), letters.length - Math.floor(count / 2)];
    line.textContent = `${letters.slice(0, start).join('')}…${letters.slice(end).join('')}`;
  };
  const fits = () => line.scrollWidth <= line.clientWidth;

  line.textContent = text;
  line.title = fits() ? '' : text;
  if (!line.title) return;
  let [fitting, tooMany] = [0, letters.length];
  while (tooMany - fitting > 1) {
    const count = Math.floor((fitting + tooMany) / 2);
    show(count);
    if (fits()) fitting = count;
    else tooMany = count;
  }
  show(fitting);
}
