/*
 * Reports the chat as unsupported, and rejects when it is loaded anyway.
 */
import type { loadSupportChat as loadPhoneClient } from './supportChat';

export const isSupportChatSupported = false;

export const loadSupportChat: typeof loadPhoneClient = async () => {
  throw new Error('The support chat opens on phones only');
};
