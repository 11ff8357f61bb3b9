/*
 * Shows the home's connections in sections: first the panels, then the drives, then the backup
 * systems. One call to `useConnectivityListData` supplies both the cards and the check made on
 * leaving, so the warning is judged by the same data that the cards show. While the connection
 * loss is `phone` or `unknown`, a skeleton takes the place of the cards and the check is skipped.
 * Going back either leaves at once or opens a sheet whose continue action leaves.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { CardsSkeleton } from '@/gen3/components/CardsSkeleton';
import { GreyText } from '@/gen3/components/GreyText';
import { SectionContainer } from '@/gen3/components/SectionContainer';
import { SettingsScreenLayout } from '@/gen3/components/SettingsScreenLayout';
import { useConnectionLoss } from '@/gen3/state/useConnectionLoss';
import { navigateTo } from '@/shell/navigateTo';
import { openSheet } from '@/shell/sheets';
import { useTranslation } from '@/texts/gen3';
import { Box, HeaderElement, Icon, Touchable } from '@/ui-kit';
import { ConnectivityCard } from './ConnectivityCard';
import { getConnectionWarningType } from './getConnectionWarningType';
import { useConnectivityListData } from './useConnectivityListData';

/**
 * Used for the skeleton alone, since a real card takes its height from its content. With a name no
 * taller than the icon that is 2 × 16 padding, 24 icon, 12 gap, 26 tag and 2 × 1 border, which
 * makes 96. Change it together with the layout of `ConnectivityCard`.
 */
const CARD_HEIGHT = 96;
/**
 * The skeleton and the real cards share this gap, so the cards don't shift when they replace it.
 */
const CARD_GAP = 12;

export function ConnectivityList() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const connections = useConnectivityListData();
  // A home without internet still shows which of its connections has failed.
  const loss = useConnectionLoss();
  // Other kinds of loss keep the cards on screen. The drive and backup cards then show an unknown
  // status, because `deviceCards` drops its statuses on any loss.
  const isUnheard = loss === 'phone' || loss === 'unknown';

  function leave() {
    const { cellularCardProps, ethernetCardProps, wifiCardProps } = connections;
    // With the cards hidden, a warning would speak of a state that the user can't see, so the
    // screen just closes.
    const warningType = isUnheard
      ? undefined
      : getConnectionWarningType(cellularCardProps, ethernetCardProps, wifiCardProps);
    // The test is against `undefined` and not for truthiness, so a warning type whose enum value
    // is 0 would still open the sheet.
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
      {isUnheard ? (
        <CardsSkeleton cardHeight={CARD_HEIGHT} cardsRowGap={CARD_GAP} cardsBorderRadius={16} />
      ) : (
        <Connections {...connections} />
      )}
    </SettingsScreenLayout>
  );
}

/**
 * The three network cards belong to the site and not to a panel: with two panels, the same three
 * are repeated under both names. A panel without a name still gets its section and its edit
 * button, only without a translated title. A backup system that is lost gets an extra row under
 * its card, which leads to the screen about that battery.
 */
function Connections({
  panelNames,
  ethernetCardProps,
  wifiCardProps,
  cellularCardProps,
  driveCardsProps,
  backupCardsProps,
}: ReturnType<typeof useConnectivityListData>) {
  const { t } = useTranslation();
  return (
    <>
      {Object.entries(panelNames).map(([panelResourceId, panelName]) => (
        <SectionContainer
          key={panelResourceId}
          title={panelName && t('settings:connectivityList.panelName', { panelName })}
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
      {backupCardsProps.map(({ resourceId, deviceTitle, isLost, connectivityCardProps }) => (
        <SectionContainer key={resourceId} title={deviceTitle}>
          <Box gap={CARD_GAP}>
            <ConnectivityCard testID="backup-connection-card" {...connectivityCardProps} />
            {isLost && (
              <Touchable
                dims
                onPress={navigateTo('Backup', {
                  screen: 'BatteryConnectivityLost',
                  params: { batteryResourceId: resourceId },
                })}
                style={styles.hint}
              >
                <GreyText
                  text={t('settings:connectivityList.backupNotConnected', {
                    backupName: deviceTitle,
                  })}
                />
                <Icon name="arrowForward" size={24} color="primaryText" />
              </Touchable>
            )}
          </Box>
        </SectionContainer>
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  hint: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
});
