import { Platform } from 'react-native';

// Some phone libraries read the device's maker from `Platform.constants` as they load, and a
// browser has no such record.
if (Platform.OS === 'web') Object.assign(Platform, { constants: {} });
