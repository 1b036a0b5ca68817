import { TextInput, type View } from 'react-native';

export const focusedField = () => TextInput.State.currentlyFocusedInput() as View | null;
