import type { Component, RefObject } from 'react';

/** What a header does that searches the list of its screen. The screen keeps the word. */
export const searchRows =
  (
    screen: Component<object, { word: string }>,
    list: RefObject<{ reload(): Promise<unknown> } | null>,
  ) =>
  (word: string) => {
    // Whoever is done with searching wants to see how things stand.
    if (!word && !screen.state.word) void list.current?.reload();
    screen.setState({ word });
  };
