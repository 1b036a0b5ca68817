import type { RefObject } from 'react';
import type { View } from 'react-native';

import type { MessageType, Status } from '../constants';
import type { ItemOf } from '../messages/message';

export interface BubbleProps<Kind extends MessageType = MessageType> {
  item: ItemOf<Kind>;
  /** Always `SUCCESS` for messages of others. */
  loadStatus: Status;
  /** Uploaded part of the files, in percent. */
  process: number;
  /** Sends a failed message again. */
  onReset(): void;
  onPress(): void;
  /** Opens the menu of the message next to the given view. */
  onOpenMenu(view: RefObject<View | null>): void;
}
