/*
 * Presents the legacy statistics pieces, from period selector and circuit buttons to cards,
 * battery, clock and settings rows, without a running app around them. Two contexts make that
 * possible: a Redux store built from the app's root reducer, and a small object in place of React
 * Navigation's navigation. Components below read both as they would on a real screen. Apart from
 * Periods, which remembers its selection, the examples are fixed by their props and their handlers
 * do nothing.
 */
import { NavigationContext } from '@react-navigation/native';
import { configureStore } from '@reduxjs/toolkit';
import { type ContextType, useState } from 'react';
import { Provider } from 'react-redux';
import { CustomIconKey, SettingsIconKey } from '@/legacy/components/CustomIcon';
import { BatteryBackup } from '@/legacy/components/cards/BatteryBackup';
import { BatteryIndicator } from '@/legacy/components/cards/BatteryIndicator';
import { getOriginBars } from '@/legacy/components/cards/bars/home';
import { CardBars } from '@/legacy/components/cards/CardBars';
import { CardData } from '@/legacy/components/cards/CardData';
import { Clock } from '@/legacy/components/cards/Clock';
import { SpaceStatusButton } from '@/legacy/components/cards/SpaceStatusButton';
import { SelectorBar } from '@/legacy/components/SelectorBar';
import { PaletteTavelin } from '@/legacy/components/theme';
import { SettingsOption, SettingsOptionType } from '@/legacy/screens/settings/SettingsOption';
import { Routes } from '@/shell/routes';
import { SpaceState } from '@/store/enums';
import { rootReducer } from '@/store/rootReducer';
import { Box } from '@/ui-kit';
import { State, States } from '../States';

/**
 * Created once at module level, so its state outlives a remount of the page. Nothing is preloaded:
 * the components see the initial state that rootReducer returns.
 */
const store = configureStore({ reducer: rootReducer });

/** Stands for a screen from which every other can be opened. */
const screen = {
  // Constantly focused, so code that waits for focus goes ahead. Only three methods exist on this
  // object and the cast hides that from the compiler; a component that calls another one, such as
  // navigate, needs it added here first.
  isFocused: () => true,
  // Returns a function because React Navigation's addListener hands back an unsubscribe function,
  // which effects call as their cleanup. The listener itself is dropped, so no event ever arrives.
  addListener: () => () => {},
  // Lists every value of Routes, so a component that looks for a route name before offering a link
  // finds it.
  getState: () => ({ routeNames: Object.values(Routes) }),
} as unknown as ContextType<typeof NavigationContext>;

/**
 * The keys are the values that get selected and the texts are what they are called; Periods
 * derives its state type from these keys.
 */
const periods = { today: 'Today', week: 'Week', month: 'Month', year: 'Year' };

/**
 * Each instance has its own selection, so moving one selector leaves the other alone. With marked,
 * the highlight is keyed by year, which must match a key of periods; without it, the prop is
 * undefined.
 */
const Periods = ({ marked = false }) => {
  // The type argument limits the state to the keys of periods. Inferred from 'week' alone, it
  // would widen to string.
  const [period, setPeriod] = useState<keyof typeof periods>('week');
  return (
    <SelectorBar
      animated
      contents={periods}
      highlightContents={marked ? { year: 'Beta' } : undefined}
      selected={period}
      setSelected={setPeriod}
    />
  );
};

const noop = () => {};
/**
 * One duration of 26 hours and 5 minutes, split into parts and shared by the backup card and two
 * of the clocks, so their renderings can be compared. The third clock gets no time, only
 * loadingData.
 */
const time = { days: 1, hours: 2, minutes: 5 };

/**
 * The circuit buttons are generated from SpaceState, so a state added there shows up here by
 * itself; the throttled one gets a long name to try the layout. The extra buttons cover a power
 * below 1 and a percentage with and without power. Among the batteries, a value of 0 and a missing
 * value are separate examples, because an empty battery and an unknown level are different inputs.
 * The missing value appears both with and without displayPercentage.
 */
export default function LegacyStatisticsPage() {
  return (
    <Provider store={store}>
      <NavigationContext.Provider value={screen}>
        <States>
          <State name="selector">
            <Periods />
            <Periods marked />
          </State>
          <State name="circuits">
            {Object.values(SpaceState).map((state) => (
              <SpaceStatusButton
                key={state}
                name={state === 'THROTTLED' ? 'Water heater in the cellar below the stairs' : state}
                state={state}
                power={1240}
                onPress={noop}
              />
            ))}
            <SpaceStatusButton name="On, without power" state="ACTIVE" power={0.4} />
            <SpaceStatusButton name="Share and power" percent={41} power={780} />
            <SpaceStatusButton name="Share alone" percent={41} onlyPct />
          </State>
          <State name="cards">
            <CardBars
              title="Where the energy came from"
              bars={getOriginBars(5, 3, 2)}
              subtitle="This week"
              textButton="Dive Deeper"
              onPressButton={noop}
            />
            <CardData
              title="Energy"
              value={1234}
              unit="kWh"
              valueStyle={{ fontSize: 40 }}
              unitStyle={{ fontSize: 32 }}
              subtitle={['More than last week', 'Updated once daily']}
              hasArrowLink
              isLinkTouchable
              arrowLinkMessage="Explore Home Stats"
            />
            <CardData
              title="Carbon"
              value="<1"
              iconKey={CustomIconKey.GAS}
              valueStyle={{ fontSize: 40 }}
              subtitle="gallon of gas worth"
            />
            <BatteryBackup highPriorityTime={time} isButtonInsideCard title="Backup" />
          </State>
          <State name="battery">
            <Box flexDirection="row" flexWrap="wrap" gap={16}>
              {[0, 20, 57, 100].map((value) => (
                <BatteryIndicator key={value} value={value} displayPercentage />
              ))}
              <BatteryIndicator />
              <BatteryIndicator displayPercentage />
              <BatteryIndicator
                size={22}
                value={57}
                displayPercentage
                percentageInRight
                horizontalBatteryIcon
                unitStyle={{ fontSize: 10 }}
              />
              <BatteryIndicator size={64} value={57} color={PaletteTavelin.blue800} />
              <BatteryIndicator size={64} value={57} horizontalBatteryIcon />
            </Box>
          </State>
          <State name="clock">
            <Clock totalTime={time} text="Backup time" />
            <Clock totalTime={time} text="Centred" containerStyle={{ alignItems: 'center' }} />
            <Clock text="Not known yet" loadingData />
          </State>
          <State name="settings">
            <SettingsOption
              icon={SettingsIconKey.HOME}
              optionName="Name of Home"
              optionSubtitle="Maple Street"
              onPress={noop}
            />
            <SettingsOption optionName="Website" type={SettingsOptionType.LINK} onPress={noop} />
            <SettingsOption optionName="Call" type={SettingsOptionType.PHONE} onPress={noop} />
            <SettingsOption
              icon={SettingsIconKey.BATTERY}
              optionName="Backup"
              disabled
              onPress={noop}
            />
          </State>
        </States>
      </NavigationContext.Provider>
    </Provider>
  );
}
