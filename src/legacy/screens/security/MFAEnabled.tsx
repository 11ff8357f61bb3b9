import { StyleSheet, View } from 'react-native';
import { SentryService } from '@/core/crashReports';
import { ButtonFlat } from '@/legacy/components/ButtonFlat';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { TextOnlyButton } from '@/legacy/components/TextOnlyButton';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/shell/alertModal';
import { describeLostConnection, tellInAlert } from '@/shell/graphql/requestErrors';
import { useRouteParams } from '@/shell/hooks';
import { ModalHandler } from '@/shell/modals';
import { Routes } from '@/shell/routes';
import { AuthService, MfaTypes } from '@/shell/services/auth';
import { NavigationService } from '@/shell/services/navigation';
import { untilSignOut } from '@/shell/signOut';
import { buildTranslate } from '@/texts/legacy';
import { useMFAConfigContext } from './MFAConfig';
import { SecurityPage } from './SecurityPage';

const removalTexts = buildTranslate('screens.securityStack.removeMFA');
const authenticatorTexts = buildTranslate('screens.securityStack.TOTPEnabled');
const messageTexts = buildTranslate('screens.securityStack.SMSEnabled');

const backToSettings = () => NavigationService.navigate(Routes.SECURITY_SETTINGS);

/** Says which second factor is on, and removes it. */
export function MFAEnabled() {
  const { MFAType = MfaTypes.NOMFA } = useRouteParams(Routes.MFA_ENABLED);
  const translate = MFAType === MfaTypes.TOTP ? authenticatorTexts : messageTexts;
  const removeFactor = useFactorRemoval();
  const askBeforeRemoval = () => {
    if (MFAType === MfaTypes.NOMFA) return;
    showRemoveMFAModal({ title: translate('remove'), callback: removeFactor });
  };

  return (
    <SecurityPage
      icon={
        <CustomIcon iconKey={CustomIconKey.ROUND_CHECK} size={48} color={PaletteTavelin.green100} />
      }
      title={translate('expandedTitle')}
      description={translate('description')}
      footer={
        <View style={styles.buttons}>
          <ButtonFlat
            text={translate('cta')}
            color={PaletteTavelin.black100}
            onPress={backToSettings}
            customStyle={styles.button}
            testID="mfa-enabled-done-button"
          />
          <TextOnlyButton
            text={translate('remove')}
            textColor={PaletteTavelin.red100}
            textStyle={styles.remove}
            style={styles.removePlace}
            onPress={askBeforeRemoval}
            testID="mfa-enabled-remove-button"
          />
        </View>
      }
    />
  );
}

/** Removes the factor and goes back at once. After a failure, loads which factor is still on. */
function useFactorRemoval() {
  const { currentUser, setMFAChallenge, loadCurrentUser } = useMFAConfigContext();
  return () => {
    const user = currentUser.current;
    if (!user) return;
    untilSignOut(AuthService.setPreferredMFA(user, MfaTypes.NOMFA)).catch((error) => {
      SentryService.captureException(error);
      tellInAlert(error);
      // Without a connection this fails too. Its alert replaces the first, so both say the same.
      loadCurrentUser(describeLostConnection(error));
    });
    setMFAChallenge(MfaTypes.NOMFA);
    ModalHandler.close();
    backToSettings();
  };
}

const showRemoveMFAModal = ({ title, callback }: { title: string; callback: () => void }) =>
  showAlertModal(
    AlertModalTypes.NO_ICON,
    { title, text: removalTexts('description') },
    'remove-mfa-alert-modal',
    [
      { text: removalTexts('remove'), buttonType: ModalButtonType.DELETE, callback },
      {
        text: removalTexts('cancel'),
        buttonType: ModalButtonType.PLAIN,
        callback: () => ModalHandler.close(),
      },
    ],
  );

const styles = StyleSheet.create({
  buttons: { gap: 8 },
  button: { height: 56 },
  remove: TextStyles.labelLarge,
  removePlace: { alignItems: 'center', paddingVertical: 16 },
});
