export interface RefreshControlProps {
  refreshing: boolean;
  onRefresh(): void;
  tintColor?: string;
}

export const pullColors = [
  '#FF9961',
  '#FF4C58',
  '#00C000',
  '#FFEB0D',
  '#FFAA00',
  '#DAA1E6',
  '#B85CE6',
];
