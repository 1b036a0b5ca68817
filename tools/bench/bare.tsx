// A minimal app with the same navigation. The benchmark compares the real app with it.
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { registerRootComponent } from 'expo';
import { Text } from 'react-native';

const Stack = createStackNavigator();
const Tab = createBottomTabNavigator();
const Page = () => <Text>首页</Text>;

const Tabs = () => (
  <Tab.Navigator screenOptions={{ headerShown: false }}>
    {['Home', 'MallGroup', 'CustomerService', 'User'].map((name) => (
      <Tab.Screen key={name} name={name} component={Page} />
    ))}
  </Tab.Navigator>
);

registerRootComponent(() => (
  <NavigationContainer>
    <Stack.Navigator screenOptions={{ headerShown: false, animation: 'slide_from_right' }}>
      <Stack.Screen name="Index" component={Tabs} />
    </Stack.Navigator>
  </NavigationContainer>
));
