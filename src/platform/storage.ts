import AsyncStorage from '@react-native-async-storage/async-storage';

/** Texts that stay when the app is closed. In a browser, this is the local storage. */
export const storage = AsyncStorage;
