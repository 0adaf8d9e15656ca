import '@/app/sharedFirst';
import 'expo';
import { registerRootComponent } from 'expo';
import { AppRegistry } from 'react-native';
import { App } from '@/app/App';

registerRootComponent(App);
/** The name under which the phone's shell looks for the app. */
AppRegistry.registerComponent('b_app', () => App);
