import { Platform } from 'react-native';
import { openOutside } from '@/platform/openOutside';

// iOS asks before it dials a number of this scheme.
const scheme = Platform.OS === 'ios' ? 'telprompt' : 'tel';

export const openPhoneDialer = (phoneNumber: string) => () =>
  openOutside(`${scheme}:${phoneNumber}`);
