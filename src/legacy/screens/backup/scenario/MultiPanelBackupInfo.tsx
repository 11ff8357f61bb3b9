/*
 * Shows a centred note that names the most upstream panel, read straight from the store, so the
 * parent passes nothing in.
 */
import { StyleSheet } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useAppSelector } from '@/store/hooks';
import { mostUpstreamPanelSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';

export function MultiPanelBackupInfo() {
  // A missing panel and a panel without a name both end in a string, so the text can always be
  // filled in.
  const panelName = useAppSelector((state) => mostUpstreamPanelSelector(state)?.name ?? '');
  return (
    <Text style={styles.note}>
      {i18n.t('screens.BackupPriorities.multiPanelInfo', { panelName })}
    </Text>
  );
}

const styles = StyleSheet.create({
  note: {
    ...TextStyles.paragraph,
    marginBottom: 30,
    paddingHorizontal: 40,
    color: PaletteTavelin.gray600,
    textAlign: 'center',
  },
});
