import { registerRootComponent } from 'expo';
import { type ComponentType } from 'react';
import { AppRegistry } from 'react-native';

export function register(name: string, component: ComponentType) {
  AppRegistry.registerComponent(name, () => component);
  // The phones' generated projects start a component of a fixed name.
  registerRootComponent(component);
}
