import { followLinksByEnter } from '@/platform/browserLinks';
import { showInPhoneFrame } from '@/platform/phoneFrame';

followLinksByEnter();

// The page around a phone frame doesn't run the app. Elsewhere the app starts only after the page's
// script has run: the first styles throw and catch an error, which is slow while that script runs.
if (!showInPhoneFrame()) queueMicrotask(() => require('./register'));
