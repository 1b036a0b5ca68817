// A view that `capture` can save as a picture.
import { createContext, type Ref } from 'react';
import { View, type ViewProps } from 'react-native';

/** True inside a CapturedView: Android can't capture every kind of picture. */
export const IsCaptured = createContext(false);

export const CapturedView = (props: ViewProps & { ref?: Ref<View> }) => (
  <IsCaptured value>
    {/* Otherwise Android removes a view that only arranges others. */}
    <View {...props} collapsable={false} />
  </IsCaptured>
);
