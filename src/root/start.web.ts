import { EarlyLogin } from '@/legacy/screens/sign-in/EarlyLogin';
import { isSignInExpected, showFirstScreen } from '@/platform/firstScreen';
import { showInPhoneFrame } from '@/platform/phoneFrame';
import { loadFonts } from '@/ui-kit/fonts';
import { ErrorFallback } from './ErrorFallback';

async function start() {
  if (isSignInExpected()) await showFirstScreen(EarlyLogin);
  loadFonts().catch(() => {});
  try {
    await import('./register');
  } catch (error) {
    console.error(error);
    await showFirstScreen(ErrorFallback);
  }
}

// As a task of its own: an error that is thrown and caught while the page's whole script is still
// running takes the browser long, and the first styles cause one.
if (!showInPhoneFrame()) queueMicrotask(start);
