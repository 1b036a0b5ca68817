export {
  CacheHookStore,
  RefreshListModel,
  RefreshListType,
  RefreshStateBase,
} from '@/app/RefreshList';
export type { RefreshListProps } from './props';
export { RefreshList } from './RefreshList';
