import 'react-native-get-random-values';
import { showInPhoneFrame } from './src/platform/phoneFrame';

// The app itself loads only where it is shown.
if (!showInPhoneFrame()) require('./src/shell/register');
