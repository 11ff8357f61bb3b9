import { Linking, Platform } from 'react-native';

// iOS asks before it dials a number of this scheme.
const scheme = Platform.OS === 'ios' ? 'telprompt' : 'tel';

export const openPhoneDialer = (phoneNumber: string) => () =>
  Linking.openURL(`${scheme}:${phoneNumber}`).catch(() => {});
