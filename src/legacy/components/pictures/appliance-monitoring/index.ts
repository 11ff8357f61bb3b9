import type { ApplianceMonitoringIconKey } from '@/legacy/components/CustomIcon/keys';
import type { Drawing } from '../drawing';
import * as dishwashers from './dishwashers';
import { FlowShieldIcon } from './FlowShieldIcon';
import * as freezers from './freezers';
import * as fridges from './fridges';
import * as laundry from './laundry';
import * as waterHeaters from './waterHeaters';

/** The picture of each appliance build, big for the tiles to choose from and small for cards. */
export const applianceMonitoringDrawings: Readonly<Record<ApplianceMonitoringIconKey, Drawing>> = {
  frontDoorDishwasherBigIcon: dishwashers.FrontDoorDishwasherBig,
  smallPortableDishwasherBigIcon: dishwashers.SmallPortableDishwasherBig,
  twoDoorDishwasherBigIcon: dishwashers.TwoDoorDishwasherBig,
  frontDoorDishwasherSmallIcon: dishwashers.FrontDoorDishwasherSmall,
  smallPortableDishwasherSmallIcon: dishwashers.SmallPortableDishwasherSmall,
  twoDoorDishwasherSmallIcon: dishwashers.TwoDoorDishwasherSmall,

  frontLoadDryerBigIcon: laundry.FrontLoadBig,
  stackedDryerBigIcon: laundry.StackedBig,
  topLoadDryerBigIcon: laundry.TopLoadBig,
  frontLoadDryerSmallIcon: laundry.FrontLoadSmall,
  stackedDryerSmallIcon: laundry.StackedSmall,
  topLoadDryerSmallIcon: laundry.TopLoadSmall,
  frontLoadWasherBigIcon: laundry.FrontLoadBig,
  stackedWasherBigIcon: laundry.StackedBig,
  topLoadWasherBigIcon: laundry.TopLoadBig,
  frontLoadWasherSmallIcon: laundry.FrontLoadSmall,
  stackedWasherSmallIcon: laundry.StackedSmall,
  topLoadWasherSmallIcon: laundry.TopLoadSmall,

  miniFridgeBigIcon: fridges.MiniFridgeBig,
  oneDoorWithFreezerFridgeBigIcon: fridges.OneDoorWithFreezerFridgeBig,
  twoDoorFridgeBigIcon: fridges.TwoDoorFridgeBig,
  twoDoorWithFreezerFridgeBigIcon: fridges.TwoDoorWithFreezerFridgeBig,
  miniFridgeSmallIcon: fridges.MiniFridgeSmall,
  oneDoorWithFreezerFridgeSmallIcon: fridges.OneDoorWithFreezerFridgeSmall,
  twoDoorFridgeSmallIcon: fridges.TwoDoorFridgeSmall,
  twoDoorWithFreezerFridgeSmallIcon: fridges.TwoDoorWithFreezerFridgeSmall,

  heatPumpWaterHeaterBigIcon: waterHeaters.HeatPumpWaterHeaterBig,
  solarWaterHeaterBigIcon: waterHeaters.SolarWaterHeaterBig,
  tanklessWaterHeaterBigIcon: waterHeaters.TanklessWaterHeaterBig,
  tankWaterHeaterBigIcon: waterHeaters.TankWaterHeaterBig,
  heatPumpWaterHeaterSmallIcon: waterHeaters.HeatPumpWaterHeaterSmall,
  solarWaterHeaterSmallIcon: waterHeaters.SolarWaterHeaterSmall,
  tanklessWaterHeaterSmallIcon: waterHeaters.TanklessWaterHeaterSmall,
  tankWaterHeaterSmallIcon: waterHeaters.TankWaterHeaterSmall,

  chestFreezerBigIcon: freezers.ChestFreezerBig,
  uprightFreezerBigIcon: freezers.UprightFreezerBig,
  chestFreezerSmallIcon: freezers.ChestFreezerSmall,
  uprightFreezerSmallIcon: freezers.UprightFreezerSmall,

  flowShieldIcon: FlowShieldIcon,
};
