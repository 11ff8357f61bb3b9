/*
 * Turns a header configuration into the `header` option of a stack screen, or into a header that
 * stands alone. The configuration is only the starting state: each mounted header listens for
 * updates under its route's name and merges them over what it has. On every render it works out
 * the fields that depend on the route or on demo mode, then draws the two sides with the title
 * laid over them.
 */
import type { StackHeaderProps } from '@react-navigation/stack';
import type { ComponentType } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '@/legacy/components/Text';
import { useEventListener, useMergeState } from '@/shell/hooks';
import { useAppSelector } from '@/store/hooks';
import { isDemoModeSelector } from '@/store/selectors';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';
import { getHeaderUpdateEvent, HeaderEventEmitter } from './headerEvents';

/**
 * `previousRoute.name` is filled from the navigator's back title, so it is undefined when there is
 * nothing to go back to.
 */
export interface HeaderRouteParams {
  currentRoute: { name?: string; params?: object };
  previousRoute: { name?: string };
  isDemoMode: boolean;
}

/**
 * A function here is called again on each render, so its result follows demo mode. Side components
 * are functions too, which is why they have a type of their own and never go through `resolve`.
 */
type ByRoute<Value> = Value | ((routeParams: HeaderRouteParams) => Value);
type SideComponent = ComponentType<{ routeParams: HeaderRouteParams }>;

/**
 * Every field is optional because the same type also describes a partial update.
 */
export interface HeaderConfig {
  containerStyle?: ByRoute<StyleProp<ViewStyle>>;
  title?: ByRoute<string>;
  titleStyle?: ByRoute<StyleProp<TextStyle>>;
  titleContainerStyle?: ByRoute<StyleProp<ViewStyle>>;
  displayLeftComponent?: boolean;
  LeftComponent?: SideComponent;
  displayRightComponent?: boolean;
  RightComponent?: SideComponent;
}

interface HeaderProps {
  config: HeaderConfig;
  currentRoute?: HeaderRouteParams['currentRoute'];
  previousRoute?: HeaderRouteParams['previousRoute'];
}

/** Makes a `header` option for a stack screen. The screen changes it later with `updateHeader`. */
export const headerGenerator =
  (config: HeaderConfig) =>
  ({ route, back }: Pick<StackHeaderProps, 'route' | 'back'>) => (
    <Header config={config} currentRoute={route} previousRoute={{ name: back?.title }} />
  );

/** The same header outside a navigator. */
export const DetachedHeader = (config: HeaderConfig) => <Header config={config} />;

function Header({ config, currentRoute = {}, previousRoute = {} }: HeaderProps) {
  const { top } = useSafeAreaInsets();
  const isDemoMode = useAppSelector(isDemoModeSelector);
  const [header, update] = useMergeState(config);
  // The subscription is by route name, not by route key, so two mounted headers with the same name
  // both take an update.
  useEventListener(HeaderEventEmitter, getHeaderUpdateEvent(currentRoute.name ?? ''), update);

  // These defaults also apply when an update sets a flag to undefined, so only an explicit `false`
  // hides a side.
  const {
    displayLeftComponent = true,
    LeftComponent,
    displayRightComponent = true,
    RightComponent,
  } = header;
  const routeParams = { currentRoute, previousRoute, isDemoMode };
  // The comma in `<Value,>` is needed in a TSX file, where `<Value>` would be read as the start of
  // an element.
  const resolve = <Value,>(value: ByRoute<Value>): Value =>
    value instanceof Function ? value(routeParams) : value;
  // Flattened because the style may be an array, as in the feed's header, and the background
  // colour has to be read from it to paint the strip behind the status bar.
  const bar = StyleSheet.flatten(resolve(header.containerStyle));

  return (
    <View style={{ paddingTop: top, backgroundColor: bar?.backgroundColor }}>
      <View style={bar} testID="screen-header">
        <View style={styles.sides}>
          <View>
            {displayLeftComponent && LeftComponent && <LeftComponent {...{ routeParams }} />}
          </View>
          <View>
            {displayRightComponent && RightComponent && <RightComponent {...{ routeParams }} />}
          </View>
        </View>
        <View style={[styles.title, resolve(header.titleContainerStyle)]}>
          <Text
            role="heading"
            numberOfLines={1}
            maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
            style={resolve(header.titleStyle)}
          >
            {resolve(header.title)}
          </Text>
        </View>
      </View>
    </View>
  );
}

/**
 * The title fills the whole bar, so it is centred on the bar however wide the sides are. It lies
 * above them, and `box-none` lets presses beside the text through to the buttons.
 */
const styles = StyleSheet.create({
  sides: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    // Keeps the title clear of the buttons at both sides.
    paddingHorizontal: 48,
    pointerEvents: 'box-none',
  },
});
