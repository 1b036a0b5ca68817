// A view of which `capture` makes a picture.
import { createContext, type Ref } from 'react';
import { View, type ViewProps } from 'react-native';

/** True within such a view: Android can't draw every kind of picture into another one. */
export const IsCaptured = createContext(false);

export const CapturedView = (props: ViewProps & { ref?: Ref<View> }) => (
  <IsCaptured value>
    {/* Android would leave out a view that only lays out others. */}
    <View {...props} collapsable={false} />
  </IsCaptured>
);
