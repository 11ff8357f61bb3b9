/**
 * Imports the chat library when called, not when this module loads.
 */
export const loadSupportChat = () => import('react-native-zendesk-messaging');

export const isSupportChatSupported: boolean = true;

export type SupportChatClient = Awaited<ReturnType<typeof loadSupportChat>>;
