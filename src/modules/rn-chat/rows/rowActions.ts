import type { RefObject } from 'react';
import type { View } from 'react-native';

import type { ChatMessageItem } from '../messages/message';

/** What a row may ask of the list. They stay the same, so that no row is drawn anew for them. */
export interface RowActions {
  onItemPress(item: ChatMessageItem): void;
  onOpenMenu(item: ChatMessageItem, view: RefObject<View | null>): void;
  onUserHeaderPress(item: ChatMessageItem): void;
  onUserHeaderLongPress(item: ChatMessageItem): void;
}
