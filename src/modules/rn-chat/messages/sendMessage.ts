import type { MessageType } from '../constants';
import type { ChatItemBodies } from './message';

/** Sends a message in the open room. False when it was refused: then nothing of it is lost. */
export type SendMessage = <Kind extends MessageType>(
  type: Kind,
  body: ChatItemBodies[Kind],
) => boolean;
