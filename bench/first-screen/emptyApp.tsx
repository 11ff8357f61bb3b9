import { registerRootComponent } from 'expo';
import { Text } from 'react-native';

/** What the same libraries need to show one text: the measure for the app's own first screen. */
registerRootComponent(() => <Text>Log in</Text>);
