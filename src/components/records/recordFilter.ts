// The filter of a list of records: a range of days, and one kind of record.
import { SelectList } from '../pickers/SelectList';
import { TimePicker } from '../pickers/TimePicker';

export interface RecordFilter {
  /** The first and the last day, like "2026-12-18"; "" for none. */
  date: string;
  date2: string;
  /** The number and the name of the chosen kind; "" for all. */
  type: string;
  type_name: string;
}

/** One kind of record, with the number that the server uses for it. */
export interface TradeTypeItem {
  name: string;
  number: string;
}

export const NO_FILTER: RecordFilter = { date: '', date2: '', type: '', type_name: '' };

export const ALL_TYPES: TradeTypeItem = { name: '全部', number: '' };

type Change = (change: Partial<RecordFilter>) => void;

/** The user picks the first day, then the last day. Clearing the first day clears both. */
export function selectTime({ date, date2 }: RecordFilter, onChange: Change) {
  const pick = (title: string, value: string, onPick: (day: string) => void) =>
    TimePicker.open(value, onPick, { type: 'date', title });
  pick('开始时间', date, (start) => {
    if (start) pick('截止时间', date2, (end) => onChange({ date: start, date2: end }));
    else onChange({ date: '', date2: '' });
  });
}

export const selectType = (tradeTypeGroup: readonly TradeTypeItem[], onChange: Change) =>
  SelectList.open({
    title: '类型',
    data: [ALL_TYPES, ...tradeTypeGroup],
    left: 'name',
    success: (_text, { name, number }) => onChange({ type: number, type_name: name }),
  });
