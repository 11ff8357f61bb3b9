/*
 * Lets the user pick zero to four top-up hours, starting from the schedule that the store holds
 * for this charger. The outer component reads the store, and the inner one keeps the chosen hours
 * and writes them to the shared configuration. Nothing is sent from here.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useAppSelector } from '@/store/hooks';
import { wexoDriveSolarScheduleByIdSelector } from '@/store/selectors';
import { useWexoDriveChargeConfigContext } from '../chargeConfigContext';
import { useWexoDriveChargeModalContext } from '../chargeModalContext';
import { bySolarModalTexts } from '../texts';
import { MARK_WIDTH, SLIDER_WIDTH, StepSlider } from './StepSlider';

/** The labels of the slider. The index of each is its number of top-up hours. */
const STEPS = (['solarOnly', 'oneHour', 'twoHours', 'threeHours', 'fourHours'] as const).map(
  (key) => bySolarModalTexts(`solarSlider.solarSteps.${key}`),
);

/** For how many hours after midnight the vehicle is topped up. */
export function SolarSlider() {
  const { hardwareId } = useWexoDriveChargeModalContext();
  // Missing hours count as 0, but the key uses the raw values. When "undefined-undefined" becomes
  // "0-3", a new slider is mounted that starts at three hours.
  const { fromHour, toHour } = useAppSelector(wexoDriveSolarScheduleByIdSelector({ hardwareId }));
  // If the stored hours change, the key resets the slider, so that it shows what would be sent.
  return <TopUp key={`${fromHour}-${toHour}`} fromHour={fromHour ?? 0} toHour={toHour ?? 0} />;
}

function TopUp({ fromHour, toHour }: { fromHour: number; toHour: number }) {
  const { updateChargeConfiguration, updateChargeOnScheduleConfiguration } =
    useWexoDriveChargeConfigContext();
  // `toHour` is only the initial value. Later changes of it arrive through a new key, not through
  // this state.
  const [hours, setHours] = useState(toHour);
  // Puts the stored schedule into the configuration even if the slider is never touched. The
  // update function has to stay the same between renders, or this would run again and replace the
  // user's choice with the stored hours.
  useEffect(
    () => updateChargeConfiguration({ gridChargeSchedule: { fromHour, toHour, isEveryday: true } }),
    [updateChargeConfiguration, fromHour, toHour],
  );

  // The slider's index is used directly as the end hour: with `fromHour` 0, the fourth mark has
  // index 3 and gives the hours 0 to 3.
  const changeSolarSliderValue = (chosen: number) => {
    setHours(chosen);
    updateChargeOnScheduleConfiguration({ fromHour, toHour: chosen });
  };

  const title = bySolarModalTexts('solarSlider.title');
  const topUpTitle = bySolarModalTexts('solarSlider.topUpTitle');
  return (
    <View style={styles.box}>
      <Text color={PaletteTavelin.yellow200} style={styles.title}>
        {title}
        {hours > 0 && (
          <Text color={PaletteTavelin.white100} style={styles.title}>
            {topUpTitle}
          </Text>
        )}
      </Text>
      <StepSlider
        name={title + topUpTitle}
        steps={STEPS}
        value={hours}
        onComplete={changeSolarSliderValue}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: SLIDER_WIDTH + MARK_WIDTH / 2, alignSelf: 'center', paddingTop: 18, gap: 18 },
  title: { ...TextStyles.titleSmall, lineHeight: 24 },
});
