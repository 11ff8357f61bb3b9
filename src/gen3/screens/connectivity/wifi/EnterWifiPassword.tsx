/*
 * Asks for the password of the chosen access point and has the panel join that network. The access
 * point comes from the route, the panel's Wi-Fi trait from the current site. While the attempt
 * runs, a loader replaces the form. Success leads back, a wrong password is marked at the field,
 * and other failures are reported through `tellFailure`.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { SettingsScreenLayout } from '@/gen3/components/SettingsScreenLayout';
import { useAppState } from '@/gen3/state/appState';
import { currentSiteIdSelector } from '@/gen3/state/selectors';
import { transformTraitInstanceToMetadata } from '@/gen3/state/traits/metadata';
import { wifiTraitSelector } from '@/gen3/state/traits/networkSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { useBusyAction } from '@/shell/hooks/busyAction';
import { useRouteParams } from '@/shell/hooks/focus';
import { tellFailure } from '@/shell/queryClient';
import { useTranslation } from '@/texts/gen3';
import { Box, Button, LoaderLockup, TextInput, TextType } from '@/ui-kit';
import { joinNetwork, WrongPasswordError } from './wifiCommands';

export function EnterWifiPassword() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { accessPoint } = useRouteParams('EnterWifiPassword');
  const networkName = accessPoint.ssid;
  const siteId = useAppState(currentSiteIdSelector);
  const wifi = useTraitData(wifiTraitSelector(siteId));
  const [password, setPassword] = useState('');
  const [isWrong, setIsWrong] = useState(false);

  const [connect, isConnecting] = useBusyAction(async () => {
    // Without a site or its Wi-Fi trait there is nothing to address the command to, so pressing
    // the button has no effect.
    if (!siteId || !wifi) return;
    Keyboard.dismiss();
    const target = transformTraitInstanceToMetadata(siteId, wifi);
    try {
      const hasJoined = await joinNetwork(target, accessPoint, password);
      // A falsy result is neither success nor error: the screen stays, and the form returns with
      // the password still filled in.
      if (!hasJoined) return;
      // The user may have left during the wait. Going back then would close whichever screen is
      // open by now.
      if (navigation.isFocused()) navigation.goBack();
    } catch (error) {
      // A user who has left the screen meanwhile must still learn that the panel hasn't joined.
      if (error instanceof WrongPasswordError && navigation.isFocused()) setIsWrong(true);
      else tellFailure(error, 'GenericError');
    }
  });

  // Spread into the layout only while no attempt runs, so the header texts and the button
  // disappear together. The button is disabled without a password, and the keyboard's go key makes
  // the same check.
  const form = {
    headerTitle: t('settings:enterWifiPassword.header.title'),
    headerSubtitle: [
      {
        text: t('settings:enterWifiPassword.header.subtitle', { networkName }),
        textType: TextType.Text,
      },
    ],
    footerContent: (
      <Button
        testID="wifi-connect-button"
        variant="primary"
        label={t('common:connect')}
        disabled={!password}
        onPress={connect}
      />
    ),
  };

  // During an attempt the field is hidden and not unmounted, so the same input comes back if the
  // attempt fails.
  return (
    <SettingsScreenLayout
      testID="enter-wifi-password"
      contentContainerStyle={{ flexGrow: 1 }}
      {...(!isConnecting && form)}
    >
      <Box style={isConnecting && { display: 'none' }}>
        <TextInput
          testID="wifi-password"
          isPassword
          accessibilityLabel={t('settings:enterWifiPassword.placeholder')}
          placeholder={t('settings:enterWifiPassword.placeholder')}
          errorText={t('settings:enterWifiPassword.passwordError')}
          showError={isWrong}
          value={password}
          onChangeText={(text) => {
            // The error belongs to the password that was tried, so the first edit clears it.
            setIsWrong(false);
            setPassword(text);
          }}
          returnKeyType="go"
          onSubmitEditing={() => password && connect()}
        />
      </Box>
      {isConnecting && (
        <LoaderLockup
          testID="wifi-connecting"
          flexGrow={1}
          justifyContent="center"
          paddingBottom={100}
          loadingMessage={t('settings:enterWifiPassword.passwordSaving.title', { networkName })}
          moreInformationText={t('settings:enterWifiPassword.passwordSaving.subtitle')}
        />
      )}
    </SettingsScreenLayout>
  );
}
