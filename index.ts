import 'react-native-get-random-values';
import './src/root/start';
