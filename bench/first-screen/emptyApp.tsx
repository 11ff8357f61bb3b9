import { registerRootComponent } from 'expo';
import { Text } from 'react-native';

/** Shows one text with the same libraries: the measure for the app's own first screen. */
registerRootComponent(() => <Text>Log in</Text>);
