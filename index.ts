import 'react-native-get-random-values';
import './src/shell/start';
