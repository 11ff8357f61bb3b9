/*
 * Lists the home's panels and sends the user on to the screen named in the route's params, with
 * the chosen panel's id added. The settings use it for screens that concern a single panel when
 * the home has several.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useRouteParams } from '@/shell/hooks';
import type { ParamsOf } from '@/shell/routeParams';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { useAppSelector } from '@/store/hooks';
import { allPanelsSpecificDataSelector } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { page } from '../styles';
import { ArrowLinkListItem } from './ArrowLinkListItem';

const translate = buildTranslate('screens.MultiPanelsLobby');
/**
 * Built once outside the component, so each render passes the same selector.
 */
const panelNamesSelector = allPanelsSpecificDataSelector(['panelId', 'name']);

type OfPanel = { panelId: string };

/**
 * The target route is split off and the other params travel on. With { targetRoute:
 * PANEL_CONNECTIONS, fromOnboarding: false } and the choice { panelId: 'a' }, the target gets {
 * fromOnboarding: false, panelId: 'a' }. The choice is spread last, so its panelId wins.
 */
export const navigateToTargetRoute =
  ({ targetRoute, ...params }: ParamsOf<typeof Routes.MULTI_PANELS_LOBBY>) =>
  (choice: OfPanel): void =>
    NavigationService.navigate(targetRoute, { ...params, ...choice });

export const arrowLinkListItemsKeyExtractor = ({ panelId }: OfPanel): string => panelId;

/** Asks which of the home's panels the next screen shall be about. */
export function MultiPanelsLobby() {
  const openTarget = navigateToTargetRoute(useRouteParams(Routes.MULTI_PANELS_LOBBY));
  // A panel without a name stays in the data but gets no row.
  const panels = useAppSelector(panelNamesSelector);
  return (
    <FlatList
      data={panels}
      keyExtractor={arrowLinkListItemsKeyExtractor}
      showsVerticalScrollIndicator={false}
      style={page.screen}
      ListHeaderComponent={Introduction}
      renderItem={({ item: { panelId, name } }) =>
        name ? <ArrowLinkListItem label={name} onPress={() => openTarget({ panelId })} /> : null
      }
    />
  );
}

/**
 * Defined outside MultiPanelsLobby so that its identity stays the same; a component created during
 * render would be mounted anew each time.
 */
const Introduction = () => (
  <View style={styles.introduction}>
    <Text style={page.subtitle}>{translate('subtitle')}</Text>
    <Text role="heading" aria-level={2} style={styles.heading}>
      {translate('panelListHeader')}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  introduction: { rowGap: 32, paddingTop: 16, paddingBottom: 12, paddingHorizontal: 24 },
  heading: { ...TextStyles.label, color: PaletteTavelin.white100 },
});
