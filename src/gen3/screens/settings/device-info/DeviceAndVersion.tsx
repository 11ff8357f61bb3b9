/*
 * Shows one section per device, with its title, an edit action and its details. The offline notice
 * appears only while there are no devices to list, so details already known stay on screen without
 * it.
 */
import { PanelOffline } from '@/gen3/components/PanelOffline';
import { SectionContainer } from '@/gen3/components/SectionContainer';
import { SettingsScreenLayout } from '@/gen3/components/SettingsScreenLayout';
import { useTranslation } from '@/texts/gen3';
import { DeviceInfo } from './DeviceInfo';
import { useDevicesInfoData } from './useDevicesInfoData';

export function DeviceAndVersion() {
  const { t } = useTranslation();
  // Beyond the id, title and edit action, whatever the hook returns for a device is spread onto
  // DeviceInfo, so a new detail needs no change here.
  const devices = useDevicesInfoData();
  return (
    <SettingsScreenLayout
      testID="device-and-version"
      headerTitle={t('settings:deviceAndVersion.title')}
      showHeaderDivider
    >
      {!devices.length && <PanelOffline />}
      {devices.map(({ resourceId, title, onEditPress, ...info }) => (
        <SectionContainer key={resourceId} title={title} onEditPress={onEditPress}>
          <DeviceInfo {...info} />
        </SectionContainer>
      ))}
    </SettingsScreenLayout>
  );
}
