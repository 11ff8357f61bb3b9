import AsyncStorage from '@react-native-async-storage/async-storage';

/** Texts that outlive the app: the phone's key-value storage, in a browser its local storage. */
export const storage = AsyncStorage;
