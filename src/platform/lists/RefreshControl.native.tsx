import { RefreshControl as KitControl, type RefreshControlProps as KitProps } from 'react-native';

import { pullColors, type RefreshControlProps } from './pullTypes';

/** On Android ScrollView adds the scroller and its style to the props. */
export function RefreshControl(props: RefreshControlProps & Partial<KitProps>) {
  return <KitControl tintColor="rgba(0,0,0,.4)" colors={pullColors} {...props} />;
}
