export { KeepingList as RecyclingList } from './KeepingList';
