import type { RefObject } from 'react';
import type { StyleProp, View, ViewStyle } from 'react-native';

import type { MessageType, Status } from '../constants';
import type { ItemOf } from '../messages/message';

export interface BubbleProps<Kind extends MessageType = MessageType> {
  item: ItemOf<Kind>;
  /** Always `SUCCESS` for messages of others. */
  loadStatus: Status;
  /** Uploaded part of the files, in percent. */
  process: number;
  /** Style of the frame around a picture or video. */
  imageBoxStyle?: StyleProp<ViewStyle>;
  /** False: the bubble has no tail. */
  triangle?: boolean;
  /** Sends a failed message again. */
  onReset(): void;
  onPress(): void;
  /** Opens the menu of the message next to the given view. */
  onOpenMenu(view: RefObject<View | null>): void;
}
