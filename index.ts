import '@/app/olderBrowsers';
import '@/app/sharedFirst';
import 'expo';
import { registerRootComponent } from 'expo';
import { AppRegistry } from 'react-native';
import { App } from '@/app/App';

registerRootComponent(App);
/** The name that the native app looks up to find its root component. */
AppRegistry.registerComponent('b_app', () => App);
