import { registerRootComponent } from 'expo';
import { type ComponentType } from 'react';
import { AppRegistry } from 'react-native';

export function register(name: string, component: ComponentType) {
  AppRegistry.registerComponent(name, () => component);
  // The generated projects for phones start a component with a fixed name.
  registerRootComponent(component);
}
