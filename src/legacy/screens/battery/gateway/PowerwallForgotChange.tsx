import { ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TextOnlyButton } from '@/legacy/components/TextOnlyButton';
import { PaletteTavelin } from '@/legacy/components/theme';
import { WideButton } from '@/legacy/components/WideButton';
import { openOutside } from '@/platform/openOutside';
import { useStatusBarStyle } from '@/shell/hooks';
import { ExternalRoutes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { useAppSelector } from '@/store/hooks';
import { TeslaVersion } from '@/store/schemaEnums';
import { batteryHardwareSelector } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { page, SIDE_MARGIN } from '../styles';
import { connectionDetailsOf } from './connectionDetails';
import { Bold, Link, SectionText } from './SectionText';

const translate = buildTranslate('screens.PowerwallForgotChange');

const handleTeslaApp = () => openOutside(ExternalRoutes.TESLA_APP_URL);
const handleTeslaSupport = () => openOutside(ExternalRoutes.POWERWALL_SUPPORT_URL);
const handleTeslaLocal1 = () => openOutside(ExternalRoutes.POWERWALL_LOCAL_1_URL);
const handleTeslaLocal2 = () => openOutside(ExternalRoutes.POWERWALL_LOCAL_2_URL);
const handleTeslaGateway1Local = () => openOutside(ExternalRoutes.POWERWALL_LOCAL_GATEWAY1_URL);

/** Explains how to change the password, which can be done only on the gateway itself. */
export function PowerwallForgotChange() {
  const { bottom } = useSafeAreaInsets();
  const details = connectionDetailsOf(useAppSelector(batteryHardwareSelector));
  useStatusBarStyle('light-content');

  const [findSerial, teslaApp, orBehindCover] = translate('1');
  const [findNetwork, enterPassword] = translate('2');
  const [openBrowser] = translate('3');
  return (
    <View style={page.screen}>
      <ScrollView overScrollMode="never" contentContainerStyle={page.column}>
        <SectionText labelChar="1">
          {findSerial}
          <Link onPress={handleTeslaApp}>{teslaApp}</Link>
          {orBehindCover}
        </SectionText>
        <SectionText labelChar="2">
          {findNetwork}
          <Bold>{details?.SSID}</Bold>
          {enterPassword}
          <Bold>{details?.password}</Bold>
        </SectionText>
        <SectionText labelChar="3">
          {openBrowser}
          <LocalAddresses version={details?.version} />
        </SectionText>
        <SectionText labelChar="4">{translate('4')}</SectionText>
        <SectionText labelChar="5">{translate('5')}</SectionText>
      </ScrollView>
      <View style={{ paddingHorizontal: SIDE_MARGIN, paddingBottom: bottom + 24 }}>
        <TextOnlyButton
          role="link"
          text={translate('teslaGatewaySupportButton')}
          textColor={PaletteTavelin.gray600}
          textStyle={page.textButton}
          onPress={handleTeslaSupport}
          testID="powerwall-forgot-change-powerwall-support-button"
        />
        <WideButton
          text={translate('done')}
          containerStyle={page.button}
          onPress={() => NavigationService.goBack()}
          testID="powerwall-password-forgot-done-button"
        />
      </View>
    </View>
  );
}

function LocalAddresses({ version }: { version?: TeslaVersion }) {
  if (version === TeslaVersion.GATEWAY_1) {
    return (
      <Link
        onPress={handleTeslaGateway1Local}
        testID="powerwall-forgot-change-gateway1-local-button"
      >
        {ExternalRoutes.POWERWALL_LOCAL_GATEWAY1_URL}
      </Link>
    );
  }
  const [, or] = translate('3');
  return (
    <>
      <Link
        onPress={handleTeslaLocal1}
        testID="powerwall-forgot-change-gateway2-powerwall3-and-plus-local-1-button"
      >
        {ExternalRoutes.POWERWALL_LOCAL_1_URL}
      </Link>
      {or}
      <Link
        onPress={handleTeslaLocal2}
        testID="powerwall-forgot-change-gateway2-powerwall3-and-plus-local-2-button"
      >
        {ExternalRoutes.POWERWALL_LOCAL_2_URL}
      </Link>
    </>
  );
}
