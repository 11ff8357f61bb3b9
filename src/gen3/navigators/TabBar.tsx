/*
 * Draws the bottom row of tabs from the navigator's own state: each route becomes one of several
 * equally wide buttons, with its icon and label taken from a fixed table. Nothing is remembered
 * here. The focused tab is the one whose place equals the navigator's index, and a press only asks
 * the navigator to go to that route, whose new state then redraws the row.
 */
import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { StyleSheet } from 'react-native';
import type { BottomTabParamList } from '@/gen3/navigation/routes';
import { useTranslation } from '@/texts/gen3';
import { Icon, WEXO_ICONS } from '@/ui-kit/icons';
import { Box, Text, Touchable } from '@/ui-kit/primitives';

type TabRoute = keyof BottomTabParamList;

const ROW_HEIGHT = 80;

/**
 * A route added to BottomTabParamList fails to compile until it has an entry here, and `as const`
 * keeps each text a literal key.
 */
const TAB_BAR_ITEMS = {
  HomeTab: { icon: WEXO_ICONS.TABS.HOME, text: 'tabBar.home' },
  HardwareTab: { icon: WEXO_ICONS.TABS.DEVICES, text: 'tabBar.hardware' },
  ControlTab: { icon: WEXO_ICONS.TABS.CONTROL, text: 'tabBar.control' },
  DataTab: { icon: WEXO_ICONS.TABS.STATS, text: 'tabBar.data' },
} as const satisfies Record<TabRoute, unknown>;

/**
 * The background reaches below the row by the bottom inset: with an inset of 34 the outer box is
 * 114 high, and the tabs keep to its upper 80.
 */
export function TabBar({ state, navigation, insets }: BottomTabBarProps) {
  return (
    <Box
      height={ROW_HEIGHT + insets.bottom}
      backgroundColor="neutral.950"
      testID="app-bottom-tab-bar"
    >
      <Box role="tablist" height={ROW_HEIGHT} flexDirection="row">
        {state.routes.map(({ name }, place) => (
          <TabBarItem
            key={name}
            route={name as TabRoute}
            isFocused={place === state.index}
            onPress={() => navigation.navigate(name)}
          />
        ))}
      </Box>
    </Box>
  );
}

interface TabBarItemProps {
  route: TabRoute;
  isFocused: boolean;
  onPress: () => void;
}

function TabBarItem({ route, isFocused, onPress }: TabBarItemProps) {
  const { t } = useTranslation();
  // The route comes from a cast name, so a navigator with a tab outside the table would make this
  // destructuring throw.
  const { icon, text } = TAB_BAR_ITEMS[route];
  const color = isFocused ? 'primaryText' : 'neutral.550';
  return (
    <Touchable
      role="tab"
      aria-selected={isFocused}
      hitSlop={10}
      onPress={onPress}
      style={styles.item}
    >
      <Icon name={icon} size={24} color={color} testID={`tab-${route}`} />
      <Text variant="finePrint" color={color} numberOfLines={1}>
        {t(text)}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  item: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 5 },
});
