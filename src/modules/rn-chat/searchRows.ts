import type { Component, RefObject } from 'react';

/** Returns the search handler for a header. The handler stores the word in the state of the screen. */
export const searchRows =
  (
    screen: Component<object, { word: string }>,
    list: RefObject<{ reload(): Promise<unknown> } | null>,
  ) =>
  (word: string) => {
    // An empty search without a previous word does not change the state: reload the list here.
    if (!word && !screen.state.word) void list.current?.reload();
    screen.setState({ word });
  };
