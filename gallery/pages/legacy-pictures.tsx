import {
  ApplianceMonitoringIconKey,
  AppliancesIconKey,
  BrandsIconKey,
  CustomIcon,
  CustomIconKey,
  SettingsIconKey,
  WexoDriveIconKey,
} from '@/legacy/components/CustomIcon';
import { Box } from '@/ui-kit';
import { State, States } from '../States';

const sets = {
  symbols: CustomIconKey,
  'rooms, loads and appliances': AppliancesIconKey,
  settings: SettingsIconKey,
  brands: BrandsIconKey,
  'charger and vehicles': WexoDriveIconKey,
  'appliance monitoring': ApplianceMonitoringIconKey,
};

export default function LegacyPicturesPage() {
  return (
    <States>
      {Object.entries(sets).map(([name, keys]) => (
        <State key={name} name={name}>
          <Box flexDirection="row" flexWrap="wrap" gap={16} backgroundColor="neutral.950">
            {Object.values(keys).map((key) => (
              <CustomIcon key={key} iconKey={key} size={40} testID={key} />
            ))}
          </Box>
        </State>
      ))}
    </States>
  );
}
