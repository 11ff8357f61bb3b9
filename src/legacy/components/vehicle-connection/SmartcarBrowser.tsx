/*
 * Wraps the embedded browser so that opening a page also starts the wait for that page's answer.
 * The parent calls `openBrowser` on the ref; the listener then reports a code or an error through
 * `onCode` and `onError`. Closing the browser ends the wait, so a late answer is ignored.
 */
import { useNavigation } from '@react-navigation/native';
import { type Ref, useImperativeHandle } from 'react';
import { StyleSheet } from 'react-native';
import {
  EmbeddedBrowser,
  type EmbeddedBrowserHandle,
  useEmbeddedBrowser,
} from '@/legacy/components/EmbeddedBrowser';
import { PaletteTavelin } from '@/legacy/components/theme';
import { useAppSelector } from '@/store/hooks';
import { smartcarEnabledSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { BROWSER_CORNER, SmartcarBrowserHeader } from './SmartcarBrowserHeader';
import {
  type SmartcarAnswers,
  useSmartcarSubmitCodeListener,
} from './useSmartcarSubmitCodeListener';

interface SmartcarBrowserProps extends SmartcarAnswers {
  ref: Ref<EmbeddedBrowserHandle>;
}

/**
 * Shows the pages on which the homeowner connects a vehicle's account, and passes on how that
 * ended. A vehicle can't be connected to a simulated home.
 */
export function SmartcarBrowser({ ref, onCode, onError }: SmartcarBrowserProps) {
  const navigation = useNavigation();
  const isEnabled = useAppSelector(smartcarEnabledSelector);
  const [browser, operations] = useEmbeddedBrowser();
  const { listenTo, stopListening } = useSmartcarSubmitCodeListener({ onCode, onError });

  // Without a dependency list the handle is rebuilt after each render, so `openBrowser` sees the
  // current `isEnabled`. The spread comes first, so that the version below replaces the browser's
  // own.
  useImperativeHandle(ref, () => ({
    ...operations,
    openBrowser(address) {
      // The homeowner may have left the screen before the address arrives.
      if (!isEnabled || !navigation.isFocused()) return;
      // Listening starts before the page loads, so even an immediate redirect finds a linking that
      // waits for it.
      listenTo(address);
      operations.openBrowser(address);
    },
  }));

  // The hooks above still run, so the parent's ref stays filled and its `openBrowser` does
  // nothing.
  if (!isEnabled) return null;
  return (
    <EmbeddedBrowser
      ref={browser}
      name={i18n.t('screens.VehicleAccount.title')}
      header={(controls) => <SmartcarBrowserHeader {...controls} />}
      closeButtonCallback={stopListening}
      contentStyle={styles.sheet}
      testID="smartcar-browser"
    />
  );
}

const styles = StyleSheet.create({
  sheet: {
    borderTopLeftRadius: BROWSER_CORNER,
    borderTopRightRadius: BROWSER_CORNER,
    backgroundColor: PaletteTavelin.white100,
  },
});
