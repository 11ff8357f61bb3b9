import 'react-native-get-random-values';
import { startApp } from './src/platform/startApp';

// The app itself loads only where it is shown.
startApp(() => require('./src/shell/register'));
