import type { RefObject } from 'react';
import type { View } from 'react-native';

import type { MessageType, Status } from '../constants';
import type { ItemOf } from '../messages/message';

/** What a row hands to the bubble of its message. */
export interface BubbleProps<Kind extends MessageType = MessageType> {
  item: ItemOf<Kind>;
  /** Of others' messages it is always done. */
  loadStatus: Status;
  /** How much of its files has been sent, in percent. */
  process: number;
  /** Sends again what has failed. */
  onReset(): void;
  onPress(): void;
  /** The menu of the message, beside the pressed view. */
  onOpenMenu(view: RefObject<View | null>): void;
}
