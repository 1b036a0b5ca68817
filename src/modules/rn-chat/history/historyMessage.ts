// The server's record of a message in the history.
import type { Told } from '@/utils/shape';

const historyMessage = {
  po_uname: '',
  po_user_ico: '',
  sex: 0,
  po_time: '',
  msg_msg: '',
} as const;

export type HistoryMessageRecord = Told<typeof historyMessage>;

export const historyPage = { imMessageListArray: [historyMessage] } as const;
