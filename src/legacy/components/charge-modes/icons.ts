/*
 * Defines the line pictures for the ways of charging and for the vehicle, home and grid, as path
 * data on one 48 by 48 grid. Shapes used more than once are kept as strings and joined, so each
 * added piece must begin with its own move command.
 */
import { ChargeType } from '@/store/chargeOptions';
import { circle, drawing } from '../pictures/drawing';

const large = { grid: [48, 48], weight: 1.75 } as const;

const bolt = 'M26.5 8 13.5 26.5H23L21.5 40l13-18.5H25z';
/**
 * The top ray ends at y 11.5 and the circle of radius 8 begins at 16, which leaves a gap of 4.5.
 */
const sunRays =
  'M24 7.5v4M24 36.5v4M7.5 24h4M36.5 24h4M12.3 12.3l2.9 2.9M32.8 32.8l2.9 2.9M35.7 12.3l-2.9 2.9M15.2 32.8l-2.9 2.9';
const pylon =
  'M15 42l6.5-36h5L33 42M13 13h22M10 21h28M13 13v3M35 13v3M10 21v3M38 21v3M18.8 21l12.1 9.5L15 42M29.2 21l-12.1 9.5L33 42';
const house = 'M10 22.5 24 9.5l14 13V39H10z';

/**
 * `ChargeType.OFF_GRID` has no entry, so looking it up gives `undefined`.
 */
export const chargeTypeIcons = {
  [ChargeType.DYNAMICALLY]: drawing({ ...large, line: bolt, wash: bolt }),
  [ChargeType.BY_SCHEDULE]: drawing({
    ...large,
    line: `${circle(24, 24, 15)}M24 15v9l6.5 4`,
    wash: 'M24 24V9a15 15 0 0 1 12.8 22.9z',
  }),
  [ChargeType.BY_SOLAR]: drawing({
    ...large,
    line: circle(24, 24, 8) + sunRays,
    wash: circle(24, 24, 8),
  }),
};

export const VehicleIcon = drawing({
  ...large,
  line: 'M10 22l3-8.5a3 3 0 0 1 2.8-2h16.4a3 3 0 0 1 2.8 2l3 8.5M11 22h26a4 4 0 0 1 4 4v10.5a1 1 0 0 1-1 1h-4a1 1 0 0 1-1-1V34H13v2.5a1 1 0 0 1-1 1H8a1 1 0 0 1-1-1V26a4 4 0 0 1 4-4zM12 27.5h4.5M31.5 27.5H36',
  wash: 'M10 22l3-8.5a3 3 0 0 1 2.8-2h16.4a3 3 0 0 1 2.8 2l3 8.5z',
});

export const HomeIcon = drawing({
  ...large,
  line: 'M6.5 25.75 24 9.5l17.5 16.25M10 22.5V39h28V22.5M20 39V28.5h8V39',
  wash: house,
});

export const GridIcon = drawing({ ...large, line: pylon });

/**
 * The extra stroke crosses the same pylon from corner to corner.
 */
export const NoGridIcon = drawing({ ...large, line: `${pylon}M7 7l34 34` });
