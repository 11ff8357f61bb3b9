/*
 * Draws a bar with a back arrow and a close button, and works out from the page's address whether
 * the arrow shows. The last decision is kept in state, so addresses that decide nothing leave the
 * arrow as it was.
 */
import { useState } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import type { BrowserControls } from '@/legacy/components/EmbeddedBrowser';
import { PaletteTavelin } from '@/legacy/components/theme';
import { currentEnv } from '@/platform/environment';
import { i18n } from '@/texts/legacy';

/**
 * Shared with the browser's sheet, so that the corners of the bar and of the sheet behind it
 * match.
 */
export const BROWSER_CORNER = 24;

const SMART_CAR_AUTH_URL = `${currentEnv.SMARTCAR_CONNECT_HOST ?? ''}/oauth/`;
const SMART_CAR_PREAMBLE_URL = `${currentEnv.SMARTCAR_CONNECT_HOST ?? ''}/preamble`;

/**
 * Added on each side: the back icon of 20 gets a touch area of 48, which still fits the bar's
 * height of 50.
 */
const TOUCH_MARGIN = 14;

/** The bar above the vehicle service's pages. */
export function SmartcarBrowserHeader({
  navigationState,
  initialLoadFinished,
  goBack,
  close,
}: BrowserControls) {
  const [canGoBack, setCanGoBack] = useState(false);
  const address = navigationState?.url ?? '';
  // The authorisation pages only redirect, so the back arrow doesn't change there. The preamble is
  // the first page.
  const isDecided = initialLoadFinished && !address.startsWith(SMART_CAR_AUTH_URL);
  // On the preamble this is false and the arrow hides; on a later page it is true and the arrow
  // shows. A redirect through `/oauth/` in between isn't decided, so the arrow doesn't flicker.
  const hasPageBehind = address !== SMART_CAR_PREAMBLE_URL;
  // Sets state during rendering, which React allows for a component's own state. The comparison is
  // essential: without it each render would ask for another.
  if (isDecided && canGoBack !== hasPageBehind) setCanGoBack(hasPageBehind);

  return (
    <View style={styles.bar}>
      <TouchableOpacity
        accessibilityRole="button"
        aria-label={i18n.t('common.buttons.back')}
        aria-hidden={!canGoBack}
        disabled={!canGoBack}
        hitSlop={TOUCH_MARGIN}
        onPress={goBack}
        testID="smartcar-browser-header-go-back-button"
      >
        <CustomIcon
          iconKey={CustomIconKey.BACK}
          size={20}
          color={PaletteTavelin.black1000}
          style={!canGoBack && styles.hidden}
        />
      </TouchableOpacity>
      <TouchableOpacity
        accessibilityRole="button"
        aria-label={i18n.t('common.buttons.close')}
        hitSlop={TOUCH_MARGIN}
        onPress={close}
        testID="smartcar-browser-header-close-button"
      >
        <CustomIcon iconKey={CustomIconKey.CLOSE} size={22} color={PaletteTavelin.black1000} />
      </TouchableOpacity>
    </View>
  );
}

/**
 * The hidden arrow is transparent and not removed, because it has to keep its place: with one
 * child left, `space-between` would move the close button to the left.
 */
const styles = StyleSheet.create({
  bar: {
    height: 50,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 20,
    borderTopLeftRadius: BROWSER_CORNER,
    borderTopRightRadius: BROWSER_CORNER,
    backgroundColor: PaletteTavelin.white100,
  },
  hidden: { opacity: 0 },
});
