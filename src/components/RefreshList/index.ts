export {
  CacheHookStore,
  RefreshListModel,
  RefreshListType,
  RefreshStateBase,
} from './RefreshListModel';
export { FaintLogo, NothingFound } from './EmptyView';
export {
  type AnsweredLoad,
  PagedList,
  type PagedListHandle,
  type PagedListProps,
} from './PagedList';
export type { RefreshListProps } from './props';
export { RefreshList } from './RefreshList';
