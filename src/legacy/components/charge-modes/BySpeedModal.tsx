/*
 * Shows the text for charging at full speed above an animated picture of power shared between home
 * and vehicle. A single looping value drives both cables, so their lights stay in step with each
 * other.
 */
import { useEffect } from 'react';
import {
  Easing,
  useDerivedValue,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { Path } from 'react-native-svg';
import { box } from '../pictures/drawing';
import { Text } from '../Text';
import { PaletteTavelin, TextStyles } from '../theme';
import { Cable, LIGHT_DISTANCE, Scene, THIN_LINE } from './Scene';
import { modalTexts } from './texts';

/**
 * Linear, because any easing would make the lights slow down or jerk where one round meets the
 * next.
 */
const ROUND = { duration: 8000, easing: Easing.linear };
const HOUSE = 'M203 82l40-36 40 36M211 75v43h64V75M234 118V94h18v24';

/** Charging now, as fast as the home allows. */
export function BySpeedModal() {
  return (
    <>
      <Text color={PaletteTavelin.gray600} style={TextStyles.paragraph}>
        {modalTexts('bySpeed.subtitle')}
      </Text>
      <SharedPower />
    </>
  );
}

/** The panel feeds home and vehicle: the more the home takes, the slower the vehicle's lights run. */
function SharedPower() {
  const round = useSharedValue(0);
  useEffect(() => {
    // -1 repeats without end. Each round starts again at 0 rather than running backwards.
    round.set(withRepeat(withTiming(1, ROUND), -1));
  }, [round]);
  // Zero at both ends of a round, with the slope cos(2π · round), so it shifts speed between the
  // cables without changing how far they get in a full round.
  const yielded = useDerivedValue(() => Math.sin(2 * Math.PI * round.get()) / (2 * Math.PI));
  // In light distances per round, the vehicle's speed is 16 + 12cos, from 28 down to 4, while the
  // home's is 9 - 7cos, from 2 up to 16. Neither turns negative, so no light runs backwards. A
  // round covers exactly 16 and 9 distances; these must stay whole numbers or the lights would
  // jump at each restart.
  const toVehicle = useDerivedValue(() => (16 * round.get() + 12 * yielded.get()) * LIGHT_DISTANCE);
  const toHome = useDerivedValue(() => (9 * round.get() - 7 * yielded.get()) * LIGHT_DISTANCE);

  return (
    <Scene height={270} ground={246}>
      <Cable
        path="M68 124h22c44 0 36-26 80-26h30"
        color={PaletteTavelin.blue700}
        travelled={toHome}
      />
      <Cable
        path="M68 172h8c44 0 26 44 70 44h10"
        color={PaletteTavelin.white100}
        travelled={toVehicle}
      />
      <Path d={HOUSE} {...THIN_LINE} stroke={PaletteTavelin.blue700} />
      <Path
        d={box(8, 86, 54, 124, 10)}
        {...THIN_LINE}
        fill={PaletteTavelin.black200}
        stroke={PaletteTavelin.gray1100}
      />
      <Path d={box(25, 98, 20, 3, 1.5)} fill={PaletteTavelin.mint400} />
      <Path d="M37 134l-10 16h8l-2 13 10-16h-8z" {...THIN_LINE} stroke={PaletteTavelin.white100} />
    </Scene>
  );
}
