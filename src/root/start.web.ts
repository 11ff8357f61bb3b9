import { followLinksByEnter } from '@/platform/browserLinks';
import { showInPhoneFrame } from '@/platform/phoneFrame';

followLinksByEnter();

// The app runs only where it is shown, and as a task of its own: an error that is thrown and caught
// while the page's whole script is still running takes the browser long, and the first styles cause one.
if (!showInPhoneFrame()) queueMicrotask(() => require('./register'));
