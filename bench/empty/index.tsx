import 'expo';
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { registerRootComponent } from 'expo';
import { TextInput } from 'react-native';

const Stack = createStackNavigator();
const Login = () => <TextInput placeholder="请输入手机号" />;

/** The least that an app with this navigator can be; the measure of the real one. */
registerRootComponent(() => (
  <NavigationContainer>
    <Stack.Navigator>
      <Stack.Screen name="Login" component={Login} />
    </Stack.Navigator>
  </NavigationContainer>
));
