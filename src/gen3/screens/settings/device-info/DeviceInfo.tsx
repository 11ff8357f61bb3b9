/*
 * Shows one device's serial number, software version and, where there is one, its time zone in a
 * bordered box. The three strings come ready for display from a DeviceEntry, so nothing is
 * formatted here. Each value goes through DeviceInfoItem, which sets a label above it and can add
 * a copy button.
 */
import { SentryService } from '@/core/crashReports';
import { copyText } from '@/platform/clipboard';
import { useTranslation } from '@/texts/gen3';
import { Box, Icon, Text, Touchable } from '@/ui-kit';
import type { DeviceEntry } from './useDevicesInfoData';

type Props = Pick<DeviceEntry, 'serialNumber' | 'softwareVersion' | 'timezone'>;

export function DeviceInfo({ serialNumber, softwareVersion, timezone }: Props) {
  const { t } = useTranslation();
  // An empty time zone leaves out its whole row. The explicit null matters: with "timezone && ..."
  // an empty string would itself become a child of the Box, and React Native doesn't accept text
  // outside a Text.
  return (
    <Box borderWidth={1} borderColor="neutral.850" borderRadius={15} padding={20} gap={20}>
      <DeviceInfoItem
        label={t('settings:deviceAndVersion.serialNumber')}
        value={serialNumber}
        canCopy
      />
      <DeviceInfoItem
        label={t('settings:deviceAndVersion.softwareVersion')}
        value={softwareVersion}
        canCopy
      />
      {timezone ? (
        <DeviceInfoItem label={t('settings:deviceAndVersion.timezone')} value={timezone} />
      ) : null}
    </Box>
  );
}

type ItemProps = { label: string; value: string; canCopy?: boolean };

/**
 * The copy button's accessibility label includes the field's label, so that a screen reader can
 * tell the two buttons of one box apart. A copy that fails is reported to SentryService and shows
 * nothing on the screen.
 */
function DeviceInfoItem({ label, value, canCopy }: ItemProps) {
  const { t } = useTranslation();
  return (
    <Box flexDirection="row" alignItems="center" gap={12}>
      <Box flex={1} gap={2}>
        <Text variant="secondaryContentText" color="secondaryText">
          {label}
        </Text>
        <Text variant="primaryContentText" color="primaryText">
          {value}
        </Text>
      </Box>
      {canCopy && (
        <Touchable
          dims
          hitSlop={10}
          accessibilityLabel={`${t('common:copy')} ${label}`}
          onPress={() => copyText(value).catch((error) => SentryService.captureException(error))}
        >
          <Icon name="copy" size={24} color="secondaryText" />
        </Touchable>
      )}
    </Box>
  );
}
