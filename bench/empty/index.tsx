import 'expo';
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { registerRootComponent } from 'expo';
import { TextInput } from 'react-native';

const Stack = createStackNavigator();
const Login = () => <TextInput placeholder="请输入手机号" />;

/**
 * The smallest possible app that uses the real app's navigator: the baseline for the real app's size and
 * start time.
 */
registerRootComponent(() => (
  <NavigationContainer>
    <Stack.Navigator>
      <Stack.Screen name="Login" component={Login} />
    </Stack.Navigator>
  </NavigationContainer>
));
