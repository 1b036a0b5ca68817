import { RefreshControl as KitControl, type RefreshControlProps as KitProps } from 'react-native';

import { pullColors, type RefreshControlProps } from './pullTypes';

/** ScrollView hands in the scroller and its style on Android. */
export function RefreshControl(props: RefreshControlProps & Partial<KitProps>) {
  return <KitControl tintColor="rgba(0,0,0,.4)" colors={pullColors} {...props} />;
}
