/*
 * Checks the looks of the charger as plain functions, without rendering anything. One table feeds
 * a charge state to the three functions that choose the light's speed and the colours, a second
 * asks for vehicle pictures, and a third checks the geometry of the line. The charge states are
 * all spread from one complete state, so a row shows just what makes it different.
 */
import { PaletteTavelin } from '@/legacy/components/theme';
import {
  CAR_WIDHT,
  chargingLineWidth,
  FLOW_INDENT,
  PANEL_WIDHT,
  sceneWidth,
} from './avatarMeasures';
import {
  type Charging,
  getAvatarLineAnimation,
  leftLineColor,
  powerUnitValueColor,
} from './chargerLook';
import { getDriveAvatarIconKey } from './vehiclePictures';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');

const {
  white100: white,
  yellow100: yellow,
  purple100: purple,
  black200: dark,
  gray900: quiet,
  red100: red,
} = PaletteTavelin;

/**
 * With 7000 W this lies between the limits of 2400 and 9600, so rows that leave the watts alone
 * expect `fast`.
 */
const speedCharge: Charging = {
  isCharging: true,
  isOffGrid: false,
  hasStorage: true,
  watts: 7000,
  chargeMode: 'SPEED_NORMAL',
  advertisedCurrentA: 32,
  sunshineEnabled: true,
  isToppedUp: false,
};
const solarCharge: Charging = { ...speedCharge, chargeMode: 'SOLAR_CHARGING' };

// The columns after the state are the light as speed and colour, the colour of the feeding line,
// and the colour of the power value. The outage row has 11,000 W and still expects `fast`, because
// off the grid there is no `superFast`.
test.each<[string, Charging, string | undefined, feed: string, power: string]>([
  ['below 2400 W', { ...speedCharge, watts: 2399 }, `slow ${white}`, white, white],
  ['from 2400 W', { ...speedCharge, watts: 2400 }, `fast ${white}`, white, white],
  ['from 9600 W', { ...speedCharge, watts: 9600 }, `superFast ${white}`, white, white],
  ['idle', { ...speedCharge, isCharging: false }, undefined, dark, quiet],
  ['from the sun', solarCharge, `fast ${yellow}`, yellow, yellow],
  ['beyond the sun', { ...solarCharge, isToppedUp: true }, `fast ${purple}`, purple, purple],
  [
    'beyond the sun, where that is not told',
    { ...solarCharge, isToppedUp: true, sunshineEnabled: false },
    `fast ${yellow}`,
    yellow,
    yellow,
  ],
  ['without enough sun', { ...solarCharge, advertisedCurrentA: 0 }, undefined, dark, white],
  [
    'in an outage, from the battery',
    { ...solarCharge, isOffGrid: true, watts: 11_000 },
    `fast ${white}`,
    yellow,
    yellow,
  ],
  [
    'in an outage without a battery',
    { ...speedCharge, isOffGrid: true, hasStorage: false },
    undefined,
    red,
    white,
  ],
])('the light to a vehicle that charges %s', (_, charging, line, feed, power) => {
  const animation = getAvatarLineAnimation(charging);
  // The `&&` lets undefined through, so a row without a light is compared with undefined and not
  // with a text.
  expect(animation && `${animation.speed} ${animation.color}`).toBe(line);
  expect(leftLineColor(charging)).toBe(feed);
  expect(powerUnitValueColor(charging)).toBe(power);
});

// Spelling counts: 'LEAF' and 'Leaf' are listed, 'leaf' is not. 'constructor' makes sure that a
// name which every plain object inherits isn't taken for a make.
test.each([
  ['Nissan', 'Leaf', 'NissanLeaf'],
  ['Nissan', 'LEAF', 'NissanLeaf'],
  ['Nissan', 'leaf', 'generic'],
  ['Land Rover', 'Sport', 'LandRoverRangeRoverSport'],
  ['Audi', 'Q8', 'generic'],
  ['Other', 'Other', 'generic'],
  ['constructor', 'name', 'generic'],
  ['Tesla', '', 'generic'],
])('a %s %s is drawn as %s', (make, model, picture) => {
  expect(getDriveAvatarIconKey({ drivePersonalizationId: '', make, model })).toBe(picture);
});

test.each([280, 310, 350, 760])('on a page %s wide the line reaches the vehicle', (page) => {
  // The line starts at the middle of the panel. At 310 it is 97.5 wide and ends at 20 + 17.5 +
  // 97.5 = 135, past the vehicle's edge at 310 - 180 = 130.
  const end = FLOW_INDENT + PANEL_WIDHT / 2 + chargingLineWidth(true, page);
  expect(end).toBeGreaterThanOrEqual(sceneWidth(true, page) - CAR_WIDHT);
});
