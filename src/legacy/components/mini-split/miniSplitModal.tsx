/*
 * Builds the alert that ends a failed search for a mini-split. The error picks the texts, the test
 * ID and whether the troubleshooting link appears; the caller supplies `retry`, so this code knows
 * nothing of how a search begins. The link and the "try again" button both close the alert
 * themselves before they go on.
 */
import { StyleSheet } from 'react-native';
import { ArrowLink } from '@/legacy/components/cards/ArrowLink';
import { markdownStyles } from '@/legacy/components/markdownStyles';
import { TextStyles } from '@/legacy/components/theme';
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/shell/alertModal';
import { ModalHandler } from '@/shell/modals';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { buildTranslate } from '@/texts/legacy';
import { Markdown } from '@/ui-kit/markdown/Markdown';
import type { MiniSplitInfo } from './selectedMiniSplit';
import { VelmarGroupHandleErrors } from './velmarGroup';

const miniSplitModalText = buildTranslate('screens.KindraSettings.miniSplitModal');
const buttonsText = buildTranslate('common.buttons');

/**
 * The last part of the text keys for each error: `NON_DETECTED` leads to `title.nonDetected` and
 * `message.nonDetected`. A new error needs an entry here and both texts. `as const` keeps the
 * values literal, so the composed keys keep their exact types.
 */
const alertKeys = {
  [VelmarGroupHandleErrors.NON_DETECTED]: 'nonDetected',
  [VelmarGroupHandleErrors.MORE_THAN_ONE_DETECTED]: 'moreThanOneDetected',
  [VelmarGroupHandleErrors.AD_ERROR]: 'autoDiscoveryTimeout',
} as const;

const troubleshootCallback = (panelId: string, miniSplitInfo: MiniSplitInfo) => () => {
  // Closed before navigating, so that the alert doesn't stay over the troubleshooting screen.
  ModalHandler.close();
  NavigationService.navigate(Routes.MINI_SPLIT_TROUBLESHOOT, {
    panelId,
    miniSplitInfo,
    fromDiscoveryProcess: true,
  });
};

/**
 * Says why no mini-split was connected, and offers to try again, to give up and, unless several
 * were found, to troubleshoot.
 */
export function showMiniSplitModal(
  error: VelmarGroupHandleErrors,
  panelId: string,
  miniSplitInfo: MiniSplitInfo,
  retry: () => void,
): void {
  const alertKey = alertKeys[error];
  const text = (
    <>
      <Markdown styles={markdownStyles()}>{miniSplitModalText(`message.${alertKey}`)}</Markdown>
      {error !== VelmarGroupHandleErrors.MORE_THAN_ONE_DETECTED && (
        <ArrowLink
          text={buttonsText('troubleshoot')}
          isLinkTouchable
          navigateTo={troubleshootCallback(panelId, miniSplitInfo)}
          justifyContent="center"
          containerStyle={styles.link}
          testID="arrowLink"
        />
      )}
    </>
  );
  // The test ID comes from the error's value: `MORE_THAN_ONE_DETECTED` gives
  // `kindra-settings-more-than-one-detected-modal`. Closing without a button is turned off, so the
  // homeowner has to choose.
  showAlertModal(
    AlertModalTypes.NO_ICON,
    { title: miniSplitModalText(`title.${alertKey}`), text },
    `kindra-settings-${error.toLowerCase().replace(/_/g, '-')}-modal`,
    [
      {
        text: buttonsText('tryAgain'),
        buttonType: ModalButtonType.PRIMARY,
        callback() {
          // The order matters: a close after `retry` could take away something that `retry` has
          // just put on the screen.
          ModalHandler.close();
          retry();
        },
      },
      { text: buttonsText('exitEnrollment'), buttonType: ModalButtonType.PLAIN },
    ],
    { titleStyle: styles.title },
    { allowToCloseWithoutTapButton: false },
  );
}

const styles = StyleSheet.create({
  title: { ...TextStyles.titleStrong, marginBottom: 8 },
  link: { marginTop: 20 },
});
