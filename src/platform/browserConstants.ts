import { Platform } from 'react-native';

// Some phone libraries look for the maker of the device as they load, and a browser has no such record.
if (Platform.OS === 'web') Object.assign(Platform, { constants: {} });
