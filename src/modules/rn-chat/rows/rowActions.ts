import type { RefObject } from 'react';
import type { View } from 'react-native';

import type { ChatMessageItem } from '../messages/message';

/** The actions of a message row. The object never changes, so that it does not cause a new render. */
export interface RowActions {
  onItemPress(item: ChatMessageItem): void;
  onOpenMenu(item: ChatMessageItem, view: RefObject<View | null>): void;
  onUserHeaderPress(item: ChatMessageItem): void;
  onUserHeaderLongPress(item: ChatMessageItem): void;
}
