/*
 * Draws the legacy icons from their key collections, set by set, in one or more sizes. The table
 * sets pairs a title with keys and sizes, and the page turns each entry into a State with one
 * wrapping row per size. Collections that mix several kinds of picture are divided by small tests
 * on the key text.
 */
import {
  ApplianceMonitoringIconKey,
  AppliancesIconKey,
  BrandsIconKey,
  CustomIcon,
  CustomIconKey,
  type CustomIconProps,
  SettingsIconKey,
  WexoDriveIconKey,
} from '@/legacy/components/CustomIcon';
import { Box } from '@/ui-kit';
import { State, States } from '../States';

type IconKey = NonNullable<CustomIconProps['iconKey']>;
type Size = Pick<CustomIconProps, 'size' | 'width' | 'height' | 'onlyBorder'>;

/**
 * The test sees the values of the collection, not its property names, and their order is kept.
 */
const pick = (keys: Record<string, IconKey>, belongs: (key: string) => boolean) =>
  Object.values(keys).filter(belongs);

const isMake = (key: string) => key.endsWith('Make');
/**
 * A vehicle is recognised by a capital first letter, with makes excluded. The key 'generic' starts
 * in lower case and fails this test, so the sets name it separately: left out of the charger,
 * added to the vehicles.
 */
const isVehicle = (key: string) => /^[A-Z]/.test(key) && !isMake(key);
const isBig = (key: string) => key.endsWith('BigIcon');

/** Each set in the sizes in which the screens show it. */
const sets: [name: string, keys: IconKey[], ...sizes: Size[]][] = [
  ['symbols', Object.values(CustomIconKey), { size: 24 }, { size: 40 }],
  ['rooms, loads and appliances', Object.values(AppliancesIconKey), { size: 30 }],
  [
    'settings',
    pick(SettingsIconKey, (key) => !/pair/i.test(key)),
    { size: 17 },
    { size: 23 },
    { size: 64 },
  ],
  ['Alexa', pick(SettingsIconKey, (key) => /pair/i.test(key)), { size: 240 }],
  ['brands', Object.values(BrandsIconKey), { width: 92 }],
  [
    'charger',
    pick(WexoDriveIconKey, (key) => !isVehicle(key) && !isMake(key) && key !== 'generic'),
    { size: 22 },
    { width: 35, height: 106 },
  ],
  ['makes', pick(WexoDriveIconKey, isMake), { size: 30 }],
  [
    'vehicles',
    pick(WexoDriveIconKey, (key) => isVehicle(key) || key === 'generic'),
    { size: 30 },
    { width: 180, height: 110 },
  ],
  [
    'an unplugged vehicle',
    [WexoDriveIconKey.GENERIC],
    { width: 180, height: 110, onlyBorder: true },
  ],
  ['appliances to choose from', pick(ApplianceMonitoringIconKey, isBig), { size: 162 }],
  ['enrolled appliances', pick(ApplianceMonitoringIconKey, (key) => !isBig(key)), { size: 45 }],
];

/**
 * A row's React key is its size written as JSON, so two equal sizes in one set would collide. The
 * set names must differ for the same reason.
 */
export default function LegacyPicturesPage() {
  return (
    <States>
      {sets.map(([name, keys, ...sizes]) => (
        <State key={name} name={name}>
          {sizes.map((size) => (
            <Box key={JSON.stringify(size)} flexDirection="row" flexWrap="wrap" gap={16}>
              {keys.map((key) => (
                <CustomIcon key={key} iconKey={key} {...size} testID={key} />
              ))}
            </Box>
          ))}
        </State>
      ))}
    </States>
  );
}
