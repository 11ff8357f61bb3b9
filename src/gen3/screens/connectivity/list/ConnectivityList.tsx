import { useNavigation } from '@react-navigation/native';
import { GreyText } from '@/gen3/components/GreyText';
import { SectionContainer } from '@/gen3/components/SectionContainer';
import { SettingsScreenLayout } from '@/shell/SettingsScreenLayout';
import { openSheet } from '@/shell/sheets';
import { useTranslation } from '@/texts/gen3';
import { Box, HeaderElement } from '@/ui-kit';
import { ConnectivityCard } from './ConnectivityCard';
import { getConnectionWarningType } from './getConnectionWarningType';
import { useConnectivityListData } from './useConnectivityListData';

const CARD_GAP = 12;

export function ConnectivityList() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const {
    panelNames,
    ethernetCardProps,
    wifiCardProps,
    cellularCardProps,
    driveCardsProps,
    backupCardsProps,
  } = useConnectivityListData();

  function leave() {
    const warningType = getConnectionWarningType(
      cellularCardProps,
      ethernetCardProps,
      wifiCardProps,
    );
    if (warningType === undefined) navigation.goBack();
    else openSheet('ConnectionWarning', { warningType, onContinue: () => navigation.goBack() });
  }

  return (
    <SettingsScreenLayout
      testID="connectivity-list"
      headerTitle={t('settings:connectivityList.title')}
      showHeaderDivider
      onBackPress={leave}
      rightElement={
        <HeaderElement
          testID="connection-help-button"
          type="text"
          text={t('settings:connectivityList.connectionHelp')}
          onPress={() => openSheet('ConnectionHelp')}
        />
      }
    >
      {Object.entries(panelNames).map(([panelResourceId, panelName]) => (
        <SectionContainer
          key={panelResourceId}
          title={t('settings:connectivityList.panelName', { panelName }).trim()}
          onEditPress={() => openSheet('EditPanelName', { panelResourceId })}
        >
          <Box gap={CARD_GAP}>
            <ConnectivityCard testID="ethernet-card" {...ethernetCardProps} />
            <ConnectivityCard testID="wifi-card" {...wifiCardProps} />
            <ConnectivityCard testID="cellular-card" {...cellularCardProps} />
          </Box>
        </SectionContainer>
      ))}
      {driveCardsProps.map(({ resourceId, connectivityCardProps }) => (
        <SectionContainer key={resourceId} title={t('settings:connectivityList.driveName')}>
          <ConnectivityCard testID="drive-connection-card" {...connectivityCardProps} />
        </SectionContainer>
      ))}
      {backupCardsProps.map(({ resourceId, deviceTitle, isConnected, connectivityCardProps }) => (
        <SectionContainer key={resourceId} title={deviceTitle}>
          <Box gap={CARD_GAP}>
            <ConnectivityCard testID="backup-connection-card" {...connectivityCardProps} />
            {!isConnected && (
              <GreyText
                text={t('settings:connectivityList.backupNotConnected', {
                  backupName: deviceTitle,
                })}
              />
            )}
          </Box>
        </SectionContainer>
      ))}
    </SettingsScreenLayout>
  );
}
