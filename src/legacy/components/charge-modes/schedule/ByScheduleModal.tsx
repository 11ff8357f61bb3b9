/*
 * Lets the homeowner choose daily charging hours and whether they apply every day, and writes each
 * choice to the shared charge configuration. The opening hours are settled once on mount and given
 * to the dial as labels; from then on the dial reports back through `setHours`. A shared flag,
 * provided through context, links the dial to the messages below it, so they can react during a
 * drag, before any hours are reported.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isSmallerScreen } from '@/core/screenSize';
import { parseHoursToLT, parseLTtoHours } from '@/store/chargeOptions';
import { useAppSelector } from '@/store/hooks';
import { showRatePlanTimeInCoSSliderSelector } from '@/store/selectors';
import { useWexoDriveChargeConfigContext } from '../chargeConfigContext';
import { useWexoDriveChargeModalContext } from '../chargeModalContext';
import { TimeWindowDial } from '../dial/TimeWindowDial';
import { IsTimeoutWindowContext, useIsTimeoutWindowValue } from '../dial/timeoutWindow';
import { useOffPeakHours } from '../dial/useOffPeakHours';
import { byScheduleModalTexts } from '../texts';
import { InfoMessagesTimeWindow } from './InfoMessagesTimeWindow';
import { LabeledToggle } from './LabeledToggle';
import { Subtitle } from './Subtitle';

/** Charging within daily hours. */
export function ByScheduleModal() {
  const { hardwareId } = useWexoDriveChargeModalContext();
  const { chargeConfiguration, updateChargeOnScheduleConfiguration } =
    useWexoDriveChargeConfigContext();
  const { isEveryday } = chargeConfiguration.gridChargeSchedule;
  const { fromHour, toHour } = useOpeningHours();
  // Created above both the dial and the messages, because they are siblings and must use the same
  // shared value.
  const timeoutWindow = useIsTimeoutWindowValue();

  // The dial speaks in labels and the configuration in hour numbers. Days are left out of this
  // update, just as the toggle below leaves out the hours.
  const setHours = (start: string, end: string) =>
    updateChargeOnScheduleConfiguration({
      fromHour: parseLTtoHours(start),
      toHour: parseLTtoHours(end),
    });

  return (
    <IsTimeoutWindowContext value={timeoutWindow}>
      <View style={styles.content}>
        <Subtitle hardwareId={hardwareId} />
        <TimeWindowDial
          initialStartTime={parseHoursToLT(fromHour)}
          initialEndTime={parseHoursToLT(toHour)}
          onFinish={setHours}
        />
        <LabeledToggle
          toggled={isEveryday}
          setToggled={(toggled) => updateChargeOnScheduleConfiguration({ isEveryday: toggled })}
          labelLeftText={byScheduleModalTexts('leftToggleLabel')}
          labelRightText={byScheduleModalTexts('rightToggleLabel')}
          containerStyle={styles.days}
        />
        <InfoMessagesTimeWindow isEveryday={isEveryday} />
      </View>
    </IsTimeoutWindowContext>
  );
}

/**
 * The dial's first hours: the charger's own or, after a rate plan was saved, its off-peak hours,
 * until a charge mode is sent.
 */
function useOpeningHours() {
  // The effect below runs again if this updater changes identity, and would then write the opening
  // hours over those chosen since. It therefore has to stay the same function between renders.
  const { chargeConfiguration, updateChargeOnScheduleConfiguration } =
    useWexoDriveChargeConfigContext();
  const stored = chargeConfiguration.gridChargeSchedule;
  const offPeak = useOffPeakHours();
  const preferred = useAppSelector(showRatePlanTimeInCoSSliderSelector) ? offPeak : undefined;
  // State keeps the first result, so neither a later store change nor the dial's own updates move
  // the opening hours. Each end falls back by itself, and `??` keeps midnight's 0: a plan that
  // starts at 21 with no known end, over stored hours 8 to 18, opens at 21 to 18.
  const [hours] = useState({
    fromHour: preferred?.fromHour ?? stored.fromHour,
    toHour: preferred?.toHour ?? stored.toHour,
  });
  // The hours on the dial are sent even if the homeowner doesn't touch it.
  useEffect(
    () => updateChargeOnScheduleConfiguration(hours),
    [updateChargeOnScheduleConfiguration, hours],
  );
  return hours;
}

const styles = StyleSheet.create({
  content: { width: '100%', alignItems: 'center' },
  days: isSmallerScreen ? { marginVertical: 8 } : { marginTop: 20, marginBottom: 16 },
});
