import * as SecureStore from 'expo-secure-store';

// The keychain takes letters, digits, dots, hyphens and underscores as names.
const name = (key: string) =>
  key.replace(/[^\w-]/g, (character) => `.${character.charCodeAt(0).toString(16)}.`);

// A push message starts the app on a locked iPhone too, and it needs the session there.
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK };

/** Secrets that stay when the app is closed: encrypted at rest, readable by this app alone. */
export const protectedStorage = {
  getItem: (key: string): Promise<string | null> => SecureStore.getItemAsync(name(key)),
  setItem: (key: string, text: string): Promise<void> =>
    SecureStore.setItemAsync(name(key), text, options),
  removeItem: (key: string): Promise<void> => SecureStore.deleteItemAsync(name(key)),
};
