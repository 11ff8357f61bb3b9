/*
 * Builds the one table that turns an icon key into the component that draws it. Symbols, glyphs
 * and brand logos are imported directly and ready at once, while devices, settings, vehicles and
 * appliance monitoring come through `lazyPictures`, which gives out drawings whose module is
 * imported later. Three key tables are filled by `drawingsFor`; the others pair key and drawing
 * entry by entry. The `Record<IconKey, Drawing>` type makes a key without an entry a compile
 * error.
 */
import { brandLogoDrawings } from '../pictures/brandLogos';
import type { Drawing } from '../pictures/drawing';
import { lazyPictures } from '../pictures/lazyPictures';
import { flowAndStatisticsDrawings as symbols } from '../pictures/symbols';
import { glyphs } from './glyphs';
import {
  ApplianceMonitoringIconKey,
  AppliancesIconKey,
  BrandsIconKey,
  CustomIconKey,
  type IconKey,
  SettingsIconKey,
  WexoDriveIconKey,
} from './keys';

/**
 * Takes a drawing name and returns a drawing at once; the module itself is imported when a picture
 * of the set is shown, which spares the start the work of evaluating it. Several device keys pass
 * through `deviceCategories` first: 'kettleDevice' becomes 'coffee' and so shows the coffee
 * picture, while a key that isn't listed there, such as 'coffee' itself, is looked up under its
 * own name.
 */
const deviceOrRoom = lazyPictures(async () => {
  const { deviceAndRoomDrawings } = await import('../pictures/devicesAndRooms');
  return deviceAndRoomDrawings;
});

/**
 * Looked up by the name that the registry writes out, not by the key: `SettingsIconKey.MEMBERS`
 * asks for 'homeMembers', for example. A renamed drawing has to be renamed in the registry as
 * well.
 */
const setting = lazyPictures(async () => {
  const { settingsDrawings } = await import('../pictures/settings');
  return settingsDrawings;
});

/**
 * Used with the key as the name, so each `WexoDriveIconKey` value has to exist as a drawing in
 * this module.
 */
const chargerOrVehicle = lazyPictures(async () => {
  const { chargerAndVehicleDrawings } = await import('../pictures/vehicles');
  return chargerAndVehicleDrawings;
});

/**
 * The same holds here for the `ApplianceMonitoringIconKey` values: `drawingsFor` hands them over
 * unchanged.
 */
const appliance = lazyPictures(async () => {
  const { applianceMonitoringDrawings } = await import('../pictures/appliance-monitoring');
  return applianceMonitoringDrawings;
});

/** The category picture that stands for a device. */
const deviceCategories = {
  fridgeDevice: 'fridge',
  outletDevice: 'outlet',
  microwaveDevice: 'microwave',
  toasterDevice: 'toaster',
  ovenDevice: 'oven',
  lightDevice: 'bulb',
  speakerDevice: 'music',
  airConditionerDevice: 'cooling',
  TVDevice: 'tv',
  coffeeMakerDevice: 'coffee',
  kettleDevice: 'coffee',
  dryerDevice: 'clothes',
  energyDevice: 'power',
  barbecueDevice: 'food',
  computerDevice: 'work',
  hairDryerDevice: 'heating',
  waterPumpDevice: 'fan',
  fanDevice: 'exhaustFan',
  printerDevice: 'power',
  blenderDevice: 'juice',
  remoteControlDevice: 'remote',
  chargerDevice: 'power',
  dishwasherDevice: 'dishwasher',
  routerDevice: 'internet',
} as const satisfies Partial<Record<AppliancesIconKey, AppliancesIconKey>>;

/**
 * Maps the values of a key table, not its member names, to drawings. `find` runs for each value
 * while this module is being evaluated, so the lazy sets and `deviceCategories` must be declared
 * above `registry`, and `find` must return a drawing without waiting for one to load. Two members
 * with the same value end up as one entry.
 */
function drawingsFor<Key extends string>(
  keys: Record<string, Key>,
  find: (key: Key) => Drawing,
): Record<Key, Drawing> {
  // `Object.fromEntries` types its result with plain string keys, so the cast restores `Key`;
  // without it the registry couldn't be checked for missing keys.
  return Object.fromEntries(Object.values(keys).map((key) => [key, find(key)])) as Record<
    Key,
    Drawing
  >;
}

/** Every key with its picture. */
export const registry: Readonly<Record<IconKey, Drawing>> = {
  ...drawingsFor(AppliancesIconKey, (key) =>
    deviceOrRoom(
      key in deviceCategories ? deviceCategories[key as keyof typeof deviceCategories] : key,
    ),
  ),
  ...drawingsFor(WexoDriveIconKey, chargerOrVehicle),
  ...drawingsFor(ApplianceMonitoringIconKey, appliance),

  [BrandsIconKey.DEMO]: brandLogoDrawings.demo,
  [BrandsIconKey.TOLVANE]: brandLogoDrawings.tolvane,

  [SettingsIconKey.ACCOUNT]: setting('accountInformation'),
  [SettingsIconKey.PASSWORD]: setting('updatePassword'),
  [SettingsIconKey.SETTINGS_SECURITY]: setting('security'),
  [SettingsIconKey.MEMBERS]: setting('homeMembers'),
  [SettingsIconKey.INTERNET]: setting('internetLocations'),
  [SettingsIconKey.PANEL]: setting('panelConnection'),
  [SettingsIconKey.ALEXA]: setting('pairAlexa'),
  [SettingsIconKey.ALEXA_UNPAIR]: setting('unpairAlexaImg'),
  [SettingsIconKey.ALEXA_PAIR]: setting('pairAlexaImg'),
  [SettingsIconKey.RECONNECT]: setting('emergencyReconnection'),
  [SettingsIconKey.CONTACT]: setting('contact'),
  [SettingsIconKey.ABOUT]: setting('about'),
  [SettingsIconKey.HELP]: setting('help'),
  [SettingsIconKey.WEXO]: setting('wexo'),
  [SettingsIconKey.HOME]: setting('homeName'),
  [SettingsIconKey.LOCATION]: setting('location'),
  [SettingsIconKey.BATTERY]: setting('battery'),
  [SettingsIconKey.UTILITY_RATE_PLAN]: setting('utilityRatePlan'),
  [SettingsIconKey.TESLA_POWERWALL]: setting('teslaPowerwall'),
  [SettingsIconKey.NOTIFICATIONS]: setting('notifications'),

  [CustomIconKey.FLOW]: symbols.flow,
  [CustomIconKey.GRID]: symbols.grid,
  [CustomIconKey.HOME]: symbols.home,
  [CustomIconKey.SPACES]: symbols.spaces,
  [CustomIconKey.CLOCK]: symbols.clock,
  [CustomIconKey.FEED]: symbols.feed,
  [CustomIconKey.BACKUP]: symbols.backup,
  [CustomIconKey.SOLAR]: symbols.solar,
  [CustomIconKey.SHORTCUTS]: symbols.shortcuts,
  [CustomIconKey.BACK]: glyphs.thinLeft,
  [CustomIconKey.ARROW_RIGHT]: symbols.arrowRight,
  [CustomIconKey.ARROW_RIGHT_BOLD]: symbols.arrowRightBold,
  [CustomIconKey.ARROW_RIGHT_ENTER_WEXO]: symbols.arrowRightEnterWexo,
  [CustomIconKey.ARROW_LEFT]: glyphs.arrowLeft,
  [CustomIconKey.ARROW_LEFT_BOLD]: symbols.arrowLeftBold,
  [CustomIconKey.NEXT]: glyphs.thinRight,
  [CustomIconKey.ARROW_DOWN]: symbols.arrowDown,
  [CustomIconKey.NEXT_BOLD]: glyphs.boldRight,
  [CustomIconKey.EXPAND]: glyphs.boldDown,
  [CustomIconKey.THUNDER]: symbols.thunder,
  [CustomIconKey.CHECK]: symbols.check,
  [CustomIconKey.ROUND_CHECK]: symbols.roundCheck,
  [CustomIconKey.ROUND_MINUS]: symbols.roundMinus,
  [CustomIconKey.UNCHECK]: symbols.uncheck,
  [CustomIconKey.WIFI_CHECK]: symbols.wifiCheck,
  [CustomIconKey.CLOSE]: glyphs.close,
  [CustomIconKey.ALERT_ERROR]: symbols.alertError,
  [CustomIconKey.ALERT_SUCCESS]: symbols.alertSuccess,
  [CustomIconKey.COAL]: symbols.coal,
  [CustomIconKey.FOREST]: symbols.forest,
  [CustomIconKey.TREE]: symbols.tree,
  [CustomIconKey.GAS]: symbols.gas,
  [CustomIconKey.OIL]: symbols.oil,
  [CustomIconKey.WEXO]: symbols.wexo,
  [CustomIconKey.EYE]: glyphs.eye,
  [CustomIconKey.EYE_OFF]: glyphs.eyeOff,
  [CustomIconKey.SEARCH]: symbols.search,
  [CustomIconKey.LEFT]: glyphs.thinLeft,
  [CustomIconKey.RIGHT]: glyphs.thinRight,
  [CustomIconKey.ADD]: symbols.add,
  [CustomIconKey.SUNRISE]: symbols.sunrise,
  [CustomIconKey.SUNSET]: symbols.sunset,
  [CustomIconKey.WARNING]: symbols.warning,
  [CustomIconKey.HINT]: symbols.hint,
  [CustomIconKey.NO_NETWORK]: symbols.noNetwork,
  [CustomIconKey.STATS]: symbols.stats,
  [CustomIconKey.DRIVE_STATS]: symbols.driveStats,
  [CustomIconKey.VEHICLE_ACCOUNT]: symbols.driveStats,
  [CustomIconKey.EMAIL_PLUS]: symbols.emailPlus,
  [CustomIconKey.THREE_DOTS]: symbols.threeDots,
  [CustomIconKey.ADD_ROUNDED_ICON]: symbols.addRoundedIcon,
  [CustomIconKey.ERROR_ICON]: symbols.errorIcon,
  [CustomIconKey.SCHEDULE_ICON]: symbols.scheduleIcon,
  [CustomIconKey.DYNAMIC_CLOCK_ICON]: symbols.dynamicClockIcon,
};
