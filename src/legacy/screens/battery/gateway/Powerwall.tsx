/*
 * Shows whether the panel can log in to the battery's gateway and lets the homeowner enter the
 * password again. `useGatewayPassword` holds the password, the loading state and the result, and
 * this screen arranges itself around the result. With a correct password the buttons sit in the
 * footer. Otherwise they move up below the field, and the footer links to the manual grid switch
 * instead.
 */
import { useRef } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { KeyboardAwareScrollView } from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { ArrowLink } from '@/legacy/components/cards/ArrowLink';
import { FormTextInput } from '@/legacy/components/FormTextInput';
import { SectionSeparator } from '@/legacy/components/SectionSeparator';
import { Text } from '@/legacy/components/Text';
import { TextOnlyButton } from '@/legacy/components/TextOnlyButton';
import { FontsTavelin, PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { WideButton } from '@/legacy/components/WideButton';
import { navigateTo } from '@/shell/navigateTo';
import { Routes } from '@/shell/routes';
import { useAppSelector } from '@/store/hooks';
import { isMostUpstreamPanelOffGridSelector } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { Box } from '@/ui-kit';
import { LoadingScreen } from '../LoadingScreen';
import { page, SIDE_MARGIN } from '../styles';
import { useGatewayPassword } from './useGatewayPassword';

const translate = buildTranslate('screens.Powerwall');

/**
 * Created once for the whole module, so the same handlers serve every render.
 */
export const handleForgotChange = navigateTo(Routes.POWERWALL_FORGOT_CHANGE);
/**
 * Despite its name, it serves both directions: the screen it opens offers the switch that fits the
 * panel's state.
 */
export const handleManuallyOnGrid = navigateTo(Routes.BACKUP_COMMUNICATION_LOST);

/** The password with which the panel reads the battery's gateway. */
export function Powerwall() {
  const { bottom } = useSafeAreaInsets();
  const { isLoading, isPasswordCorrect, password, setPassword, handleSave } = useGatewayPassword();
  // Lets `update` put the cursor back into the field when there is nothing to save.
  const field = useRef<TextInput>(null);
  // Must stay below the hooks, since React needs them to be called in the same order on every
  // render, loading or not.
  if (isLoading) return <LoadingScreen />;

  // Used twice: as the visible text above the field and as its accessible name, so both stay the
  // same.
  const label = translate(isPasswordCorrect ? 'localPasswordLabel' : 'updateLocalPasswordLabel');
  // An empty password would cut off a gateway that is connected.
  const update = () => (password.trim() ? handleSave() : field.current?.focus());
  // Built once and placed in one of two spots below, so it is on screen exactly once. The button
  // and the keyboard's send key share `update`, so a password of only spaces moves the focus to
  // the field in both cases.
  const buttons = <UpdateForgot handleSave={update} handleForgotChange={handleForgotChange} />;
  // Taps are handled while the keyboard is open, so the update button reacts to the first tap
  // instead of only closing the keyboard. The footer stands outside the scrolled part and stays in
  // place, with the bottom inset as its padding.
  return (
    <View style={page.screen}>
      <KeyboardAwareScrollView
        bottomOffset={56}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[page.column, styles.column]}
      >
        <Status isConnected={isPasswordCorrect} />
        <View>
          <Text style={styles.label}>{label}</Text>
          <FormTextInput
            ref={field}
            floatingLabel
            isPassword
            aria-label={label}
            placeholder=""
            value={password}
            autoCapitalize="none"
            autoCorrect={false}
            returnKeyType="send"
            onChangeText={setPassword}
            onSubmitEditing={update}
            textInputStyle={styles.input}
            testID="powerwall-password-input"
          />
          <Text style={styles.hint}>{translate('passwordHint')}</Text>
        </View>
        {!isPasswordCorrect && buttons}
      </KeyboardAwareScrollView>
      <View style={[styles.footer, { paddingBottom: bottom }]}>
        {isPasswordCorrect ? buttons : <ManualGridLink />}
      </View>
    </View>
  );
}

/**
 * Icon, colour, title and both texts all follow the one flag, so they can't contradict each other.
 */
function Status({ isConnected }: { isConnected: boolean }) {
  // The status role covers the icon, title and short text, so that a screen reader can announce a
  // changed result. The longer description stays outside it and isn't part of that announcement.
  return (
    <View>
      <View role="status" style={styles.status}>
        <CustomIcon
          iconKey={isConnected ? CustomIconKey.ROUND_CHECK : CustomIconKey.ROUND_MINUS}
          color={isConnected ? PaletteTavelin.green100 : PaletteTavelin.red100}
          size={48}
        />
        <Text role="heading" style={styles.title}>
          {translate(isConnected ? 'connected' : 'notConnected')}
        </Text>
        <Text style={page.paragraph}>
          {translate(isConnected ? 'passwordMatch' : 'noPasswordMatch')}
        </Text>
      </View>
      <Text style={page.paragraph}>
        {translate(isConnected ? 'matchDescription' : 'noMatchDescription')}
      </Text>
    </View>
  );
}

/**
 * Both actions come from the caller, so the buttons know nothing about the password or about
 * navigation.
 */
interface UpdateForgotProps {
  handleSave: () => void;
  handleForgotChange: () => void;
}

/**
 * The update button is active even when the field is empty. The check for that is in the handler
 * it receives.
 */
export function UpdateForgot({ handleSave, handleForgotChange }: UpdateForgotProps) {
  return (
    <Box>
      <WideButton
        text={translate('updateButton')}
        containerStyle={page.button}
        onPress={handleSave}
        testID="powerwall-password-update-button"
      />
      <TextOnlyButton
        text={translate('changeForgot')}
        textColor={PaletteTavelin.gray600}
        textStyle={page.textButton}
        onPress={handleForgotChange}
        testID="powerwall-password-change-forgot-button"
      />
    </Box>
  );
}

/**
 * Offered only while the password doesn't match. Off the grid it asks about restoring power, and
 * otherwise about extending the backup time, but the link opens the same screen either way.
 */
function ManualGridLink() {
  const isOffGrid = useAppSelector(isMostUpstreamPanelOffGridSelector);
  return (
    <>
      <SectionSeparator />
      <View style={styles.manual}>
        <Text style={page.paragraph}>
          {translate(isOffGrid ? 'restorePowerQuestion' : 'extendBackupTimeQuestion')}
        </Text>
        <ArrowLink
          isLinkTouchable
          text={translate(isOffGrid ? 'manualOnGrid' : 'manualOffGrid')}
          justifyContent="flex-start"
          arrowSize={20}
          navigateTo={handleManuallyOnGrid}
          testID="powerwall-manually-on-grid-button"
        />
      </View>
    </>
  );
}

/**
 * The footer has a minimum height because its content changes between the buttons and the link.
 */
const styles = StyleSheet.create({
  column: { gap: 28 },
  status: { alignItems: 'center', gap: 4, marginBottom: 24 },
  title: {
    ...TextStyles.titleStrong,
    marginTop: 12,
    textAlign: 'center',
    color: PaletteTavelin.white100,
  },
  label: {
    ...TextStyles.label,
    marginBottom: 12,
    fontFamily: FontsTavelin.semiBold,
    color: PaletteTavelin.white100,
  },
  // No label floats above the text, so it stays in the middle of its box.
  input: { paddingTop: 0 },
  hint: { ...TextStyles.paragraphSmall, color: PaletteTavelin.gray600 },
  footer: { minHeight: 56, paddingHorizontal: SIDE_MARGIN, paddingTop: 8 },
  manual: { gap: 8, paddingVertical: 24 },
});
