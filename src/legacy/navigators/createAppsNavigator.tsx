/*
 * Builds an app's root component from a config: a stack whose first screen holds the tabs, with
 * the extra screens opening above them, and a tab bar drawn beside the stack. The focused tab
 * reaches the bar through `onSelect` and React state. The route in front takes another path: a
 * shared value feeds `useTabBarSlide`, which gives the bar's offset and decides whether its room
 * is kept below the screens. Loading of the home starts on mount, while `loadComponentsAhead`
 * waits for the first data.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useNavigationState } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAnimatedReaction, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { homePoller, watchHome } from '@/legacy/components/homePoller';
import { Resting } from '@/legacy/components/Resting';
import { PaletteTavelin } from '@/legacy/components/theme';
import { PanelSelectorModal } from '@/legacy/screens/home/PanelSelectorModal';
import { InertBehind } from '@/shell/InertBehind';
import { loadComponentsAhead } from '@/shell/lazyComponent';
import { Routes } from '@/shell/routes';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { buildingIdSelector, finishedFirstDataLoadSelector } from '@/store/selectors';
import { cardStyle } from '../navigation/headerOptions';
import { customHorizontalAnimation } from '../navigation/transitions';
import { type AppsNavigatorConfig, listScreens } from './appsNavigatorConfig';
import { DemoModeAndOffGridWrapper } from './DemoModeAndOffGridWrapper';
import { OfflineNote } from './OfflineNote';
import { TAB_BAR_HEIGHT, TabBar } from './TabBar';
import { type AnimatedRoute, useAnimatedCurrentRoute } from './useAnimatedCurrentRoute';
import { ZendeskMessagingWidget } from './ZendeskMessagingWidget';

/**
 * Times both the slide and the return of the spacer. With two different values, the spacer would
 * come back before or after the bar is in place.
 */
const ANIMATION_DURATION = 400;

const Tab = createBottomTabNavigator();
const Stack = createStackNavigator();

/** An app of tabs, with screens that open above them. */
export function createAppsNavigator(config: AppsNavigatorConfig) {
  // biome-ignore lint/correctness/noComponentHookFactories: called once for each app, outside any drawing.
  return function App() {
    return <AppsNavigator config={config} />;
  };
}

function AppsNavigator({ config }: { config: AppsNavigatorConfig }) {
  const { bottom } = useSafeAreaInsets();
  // One value serves as the slide's distance, the spacer's height and the widget's offset, so the
  // room given back always matches the bar's travel.
  const tabBarSpace = TAB_BAR_HEIGHT + bottom;
  // Held here because the bar is drawn outside the tab navigator and has no access to its state.
  const [selectedTab, setSelectedTab] = useState<string>(config.initialTabRoute);
  const hasData = useAppSelector(finishedFirstDataLoadSelector);
  const currentRoute = useAnimatedCurrentRoute();
  const { animatedYPosition, hasSpacer } = useTabBarSlide(
    currentRoute,
    config.hiddenTabBarScreens,
    tabBarSpace,
  );

  useHomeAhead();
  useEffect(() => {
    if (hasData) loadComponentsAhead('legacy');
  }, [hasData]);

  return (
    <View style={styles.fill}>
      <DemoModeAndOffGridWrapper config={config} animatedCurrentRoute={currentRoute}>
        <View style={styles.fill}>
          <Stack.Navigator screenOptions={{ cardStyle, ...customHorizontalAnimation }}>
            <Stack.Screen name={Routes.TABS} options={{ headerShown: false }}>
              {() => <Tabs tabs={config.tabs} onSelect={setSelectedTab} />}
            </Stack.Screen>
            {listScreens(config.extraScreens).map((screen) => (
              <Stack.Screen key={screen.name} {...screen} />
            ))}
          </Stack.Navigator>
          <OfflineNote bottomInset={hasSpacer ? 0 : bottom} />
          {hasSpacer && <View style={{ height: tabBarSpace }} />}
        </View>
        <ZendeskMessagingWidget containerStyle={{ bottom: tabBarSpace }} />
        <PanelSelectorModal />
      </DemoModeAndOffGridWrapper>
      <TabBar
        config={config}
        animatedYPosition={animatedYPosition}
        selectedTabRoute={selectedTab}
        testID="app-bottom-tab-bar"
      />
    </View>
  );
}

/** Starts to load the home, for which the tabs wait, before a browser has fetched the home screen's code. */
function useHomeAhead(): void {
  const dispatch = useAppDispatch();
  const buildingId = useAppSelector(buildingIdSelector);
  // As an effect event, this reads the current building without making it a dependency, so a later
  // change of building doesn't start a second watch from here. What `watchHome` returns becomes
  // the effect's cleanup; if the home is watched already, there is nothing to clean up.
  const start = useEffectEvent(() =>
    homePoller.isWatched ? undefined : watchHome(dispatch, { variables: { buildingId } }),
  );
  useEffect(() => start(), []);
}

interface TabsProps {
  tabs: AppsNavigatorConfig['tabs'];
  onSelect: (route: string) => void;
}

/**
 * The navigator's own bar is switched off, since `AppsNavigator` draws one. An entry without a
 * component gets no screen here, but still reaches that bar with the config.
 */
const Tabs = ({ tabs, onSelect }: TabsProps) => (
  <Tab.Navigator
    backBehavior="history"
    tabBar={() => null}
    screenOptions={{ headerShown: false }}
    screenLayout={({ route, children }) => <TabScene name={route.name}>{children}</TabScene>}
    screenListeners={({ route }) => ({ focus: () => onSelect(route.name) })}
  >
    {Object.entries(tabs).map(
      ([route, { component }]) =>
        component && <Tab.Screen key={route} name={route} component={component} />,
    )}
  </Tab.Navigator>
);

function TabScene({ name, children }: { name: string; children: ReactNode }) {
  // The selector yields a boolean, so a change from one tab to another makes this hook redraw just
  // the two scenes whose answer flips.
  const isShown = useNavigationState(({ routes, index }) => routes[index]?.name === name);
  return (
    <InertBehind>
      <Resting isResting={!isShown}>{children}</Resting>
    </InertBehind>
  );
}

/** Slides the bar away on the routes that ask for it. */
function useTabBarSlide(
  route: AnimatedRoute,
  hiddenTabBarScreens: readonly string[],
  distance: number,
) {
  const animatedYPosition = useSharedValue(0);
  // `isHidden` follows the route at once; `hasSpacer` lags behind it when the bar returns.
  const [isHidden, setIsHidden] = useState(false);
  const [hasSpacer, setHasSpacer] = useState(true);

  useAnimatedReaction(
    () => {
      // Until the first navigation event the shared value is null. The name is then empty and
      // `params` undefined, which the defaults turn into an ordinary route.
      const { name = '', params } = route.get() ?? {};
      return hiddenTabBarScreens.includes(name) || !!params?.hideTabBar;
    },
    (hidden, previous) => {
      // Going from one hidden route to another gives true twice and must not restart the slide. On
      // the first run `previous` is null, so the bar is sent to its starting place.
      if (hidden === previous) return;
      animatedYPosition.set(withTiming(hidden ? distance : 0, { duration: ANIMATION_DURATION }));
      // The reaction runs on the UI thread, where React state can't be set, so the change is
      // handed to the JavaScript thread.
      scheduleOnRN(setIsHidden, hidden);
    },
  );

  // The screen takes the bar's room at once, and gives it back when the bar is in place again.
  useEffect(() => {
    if (isHidden) return setHasSpacer(false);
    const timer = setTimeout(() => setHasSpacer(true), ANIMATION_DURATION);
    // If the bar is hidden again 200 ms into its return, this cancels the timer. Otherwise the
    // spacer would reappear at 400 ms below a screen without a bar.
    return () => clearTimeout(timer);
  }, [isHidden]);

  return { animatedYPosition, hasSpacer };
}

const styles = StyleSheet.create({
  fill: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
});
