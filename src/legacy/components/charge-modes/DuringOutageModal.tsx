/*
 * Shows the outage text above a still picture of a home battery wired to the vehicle.
 */
import { Path } from 'react-native-svg';
import { box } from '../pictures/drawing';
import { Text } from '../Text';
import { PaletteTavelin, TextStyles } from '../theme';
import { Cable, Scene, THIN_LINE } from './Scene';
import { modalTexts } from './texts';

/**
 * Both walls run from 85 down by 105 and so end at 190, the ground given to Scene. Change them
 * together.
 */
const HOUSE = 'M4 96l62-56 62 56M16 85v105M116 85v105';

/** In an outage the home battery charges the vehicle, if its circuit is a backup priority. */
export function DuringOutageModal() {
  // The cable gets no `travelled`, so its lights stand still. It ends at 158, just short of the
  // vehicle's left edge at 160.
  return (
    <>
      <Text color={PaletteTavelin.gray600} style={TextStyles.paragraph}>
        {modalTexts('offGrid.content')}
      </Text>
      <Scene height={210} ground={190}>
        <Path d={HOUSE} {...THIN_LINE} stroke={PaletteTavelin.gray1100} />
        <Path
          d={`${box(46, 108, 40, 68, 7)}M59 102h14`}
          {...THIN_LINE}
          stroke={PaletteTavelin.blue800}
        />
        <Path d={box(52, 130, 28, 40, 3)} fill={PaletteTavelin.blue800} />
        <Cable path="M90 160h68" color={PaletteTavelin.blue800} />
      </Scene>
    </>
  );
}
