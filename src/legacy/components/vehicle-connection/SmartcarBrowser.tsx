import { useNavigation } from '@react-navigation/native';
import { type Ref, useImperativeHandle } from 'react';
import { StyleSheet } from 'react-native';
import { PaletteTavelin } from '@/legacy/components/theme';
import {
  EmbeddedBrowser,
  type EmbeddedBrowserHandle,
  useEmbeddedBrowser,
} from '@/shell/EmbeddedBrowser';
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

/** Shows the vehicle service's pages, and brings back their answer. A simulated home has neither. */
export function SmartcarBrowser({ ref, onCode, onError }: SmartcarBrowserProps) {
  const navigation = useNavigation();
  const isEnabled = useAppSelector(smartcarEnabledSelector);
  const [browser, operations] = useEmbeddedBrowser();
  const { listenTo, stopListening } = useSmartcarSubmitCodeListener({ onCode, onError });

  useImperativeHandle(ref, () => ({
    ...operations,
    openBrowser(address) {
      // The address may come after the owner has gone elsewhere.
      if (!isEnabled || !navigation.isFocused()) return;
      listenTo(address);
      operations.openBrowser(address);
    },
  }));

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
