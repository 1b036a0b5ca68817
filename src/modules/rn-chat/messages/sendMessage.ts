import type { MessageType } from '../constants';
import type { ChatItemBodies } from './message';

/** Sends a message in the open room. Returns false if it was not accepted: the composer then keeps the text. */
export type SendMessage = <Kind extends MessageType>(
  type: Kind,
  body: ChatItemBodies[Kind],
) => boolean;
