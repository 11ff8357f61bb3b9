/*
 * Warns about the chosen Wi-Fi network before its password is asked for. Switching networks just
 * closes the sheet and leaves the choice to the screen beneath, while continuing hands the access
 * point on to the password step.
 */
import type { AccessPoint } from '@/messages/io/wexo/traits/network/network';
import { closeSheet } from '@/shell/sheets';
import { useTranslation } from '@/texts/gen3';
import { Button } from '@/ui-kit';
import { NoticeSheet } from '../parts/NoticeSheet';

const ID = 'unreliable-wifi-network-sheet';

type Props = {
  accessPoint: AccessPoint;
  navigateToEnterWifiPassword: (accessPoint: AccessPoint) => void;
};

export function UnreliableWifiNetwork({ accessPoint, navigateToEnterWifiPassword }: Props) {
  const { t } = useTranslation();
  function goOn() {
    // Navigation is requested first and the sheet closed second. The access point is passed on
    // exactly as it was received.
    navigateToEnterWifiPassword(accessPoint);
    closeSheet();
  }

  return (
    <NoticeSheet
      testID={ID}
      icon="info"
      title={t('settings:selectWifiNetwork.unreliableNetworkSheet.title')}
      subtitle={t('settings:selectWifiNetwork.unreliableNetworkSheet.subtitle')}
    >
      <Button
        testID={`${ID}-switch-network-button`}
        variant="primary"
        label={t('settings:selectWifiNetwork.unreliableNetworkSheet.switchNetwork')}
        onPress={closeSheet}
      />
      <Button
        testID={`${ID}-continue-button`}
        variant="secondary"
        label={t('settings:selectWifiNetwork.unreliableNetworkSheet.continueWith5Ghz')}
        onPress={goOn}
      />
    </NoticeSheet>
  );
}
