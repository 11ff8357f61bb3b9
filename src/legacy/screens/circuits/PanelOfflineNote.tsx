import { StyleSheet, View } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useAppSelector } from '@/store/hooks';
import { isMultiPanelBuildingSelector, offlinePanelsSelector } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';

const translate = buildTranslate('screens.PanelConnection.noConnection');

/** Says that a panel is offline, which is why its circuits show neither a state nor a switch. */
export const PanelOfflineNote = ({ name }: { name?: string | null }) => (
  <Text style={styles.text} testID="panel-offline-note">
    {!!name && <Text style={styles.name}>{`${name}: `}</Text>}
    {translate('title')}
  </Text>
);

/** A note for each panel that can't be reached, with the panel's name if the home has several. */
export function PanelOfflineNotes() {
  const isMultiPanel = useAppSelector(isMultiPanelBuildingSelector);
  const panels = useAppSelector(offlinePanelsSelector);
  if (!panels.length) return null;
  return (
    <View style={styles.notes}>
      {panels.map(({ panelId, name }) => (
        <PanelOfflineNote key={panelId} name={isMultiPanel ? name : undefined} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  notes: { rowGap: 4 },
  text: { ...TextStyles.body, color: PaletteTavelin.gray600 },
  name: { color: PaletteTavelin.white100 },
});
