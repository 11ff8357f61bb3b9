/*
 * Draws a close button over the embedded browser's page and holds the closing back until the
 * homeowner confirms it. A single boolean decides whether the alert is mounted: the close button
 * sets it, and both answers clear it. Only the exit answer goes on to call `close` from the
 * browser's controls, while continuing just takes the alert away and leaves the page as it was.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, TouchableOpacity, View } from 'react-native';
import Animated, { SlideInDown } from 'react-native-reanimated';
import { AlertModal } from '@/legacy/components/AlertModal';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import type { BrowserControls } from '@/legacy/components/EmbeddedBrowser';
import { PaletteTavelin } from '@/legacy/components/theme';
import { useLayer } from '@/platform/layers';
import { AlertModalTypes, ModalButtonType } from '@/shell/alertModal';
import { ModalDefaultOptions } from '@/shell/modals';
import { buildTranslate, i18n } from '@/texts/legacy';

const translate = buildTranslate('screens.KindraSettings.kumoCloudOnCloseModal');

/** Lies over the top of the page. Before it closes the page, it asks the homeowner. */
export function KumoCloudBrowserHeader({ close, keyboardDismiss }: BrowserControls) {
  const [isAsking, setAsking] = useState(false);
  const ask = () => {
    // The keyboard goes first, because the alert's drawer sits at the bottom of the window, where
    // an open keyboard could cover it.
    keyboardDismiss();
    setAsking(true);
  };
  // Clears the flag as well as closing, so that the question isn't still showing if this header
  // stays mounted and the browser is opened again.
  const exit = () => {
    close();
    setAsking(false);
  };

  return (
    <>
      <View style={styles.bar}>
        <TouchableOpacity
          role="button"
          aria-label={i18n.t('common.buttons.close')}
          onPress={ask}
          style={styles.button}
          testID="kumo-cloud-browser-header-close-button"
        >
          <CustomIcon iconKey={CustomIconKey.CLOSE} size={22} />
        </TouchableOpacity>
      </View>
      {isAsking && <ExitAlert onContinue={() => setAsking(false)} onExit={exit} />}
    </>
  );
}

/** Drawn here, because the browser's window lies over the app's own alerts. */
function ExitAlert({ onContinue, onExit }: { onContinue: () => void; onExit: () => void }) {
  // `isOpen` can be constant because the alert is mounted only while the question is asked.
  // `onBack` gets the same callback as the backdrop and the continue button, so going back never
  // closes the browser page.
  const layer = useLayer({ kind: 'alertInWindow', isOpen: true, onBack: onContinue });
  // The backdrop comes before the drawer, so the drawer is drawn above it and keeps the presses on
  // its own area. The backdrop is left out of accessibility and the tab order, since the continue
  // button already offers its action.
  return (
    <View ref={layer} style={styles.cover}>
      <Pressable accessible={false} tabIndex={-1} onPress={onContinue} style={styles.backdrop} />
      <Animated.View
        role="dialog"
        aria-modal
        aria-label={translate('title')}
        tabIndex={-1}
        entering={SlideInDown}
        style={styles.drawer}
      >
        <AlertModal
          type={AlertModalTypes.NO_ICON}
          title={translate('title')}
          text={translate('text')}
          buttons={[
            { text: translate('buttons.continue'), callback: onContinue },
            {
              text: translate('buttons.exit'),
              buttonType: ModalButtonType.PLAIN,
              callback: onExit,
            },
          ]}
          testID="kumo-cloud-browser-header-on-close-modal"
        />
      </Animated.View>
    </View>
  );
}

/**
 * With `box-none` the bar itself takes no touches, so the page can still be pressed beside the
 * button. The `zIndex` of 2 on `cover` against 1 on `bar` puts the alert above the close button
 * too.
 */
const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 1,
    height: 60,
    paddingHorizontal: 12,
    alignItems: 'flex-end',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  // Its own background keeps it visible on a page of any colour.
  button: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: PaletteTavelin.black500,
  },
  cover: { ...StyleSheet.absoluteFill, zIndex: 2, justifyContent: 'flex-end' },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: PaletteTavelin.black1000, opacity: 0.5 },
  drawer: {
    borderTopLeftRadius: ModalDefaultOptions.borderRadius,
    borderTopRightRadius: ModalDefaultOptions.borderRadius,
    backgroundColor: ModalDefaultOptions.color,
    outlineWidth: 0,
  },
});
