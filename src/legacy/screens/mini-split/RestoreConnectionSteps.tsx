/*
 * Shows two blocks of advice with a separator between them, each made of a small label, a title
 * and a bullet list. It takes no props and has no state, so the content depends on the
 * translations alone.
 */
import { StyleSheet, View } from 'react-native';
import { SectionWithBulletList } from '@/legacy/components/bullets';
import { SectionSeparator } from '@/legacy/components/SectionSeparator';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { buildTranslate } from '@/texts/legacy';

const translate = buildTranslate('screens.MiniSplitTroubleShoot.reconnect');

/** What to check for each way in which the panel may be on the network. */
export function RestoreConnectionSteps() {
  return (
    <View style={styles.steps} testID="troubleshoot-reconnect-container">
      <RestoreConnectionStep title={translate('step1.title')} text={translate('step1.text')} />
      <SectionSeparator />
      <RestoreConnectionStep title={translate('step2.title')} text={translate('step2.text')} />
    </View>
  );
}

/**
 * The label is the same for both steps and is looked up here, while title and text arrive already
 * translated.
 */
function RestoreConnectionStep({ title, text }: { title: string; text: string }) {
  return (
    <View>
      <Text style={styles.label}>{translate('wexo')}</Text>
      <SectionWithBulletList
        title={title}
        bulletList={text}
        bulletColor={PaletteTavelin.gray600}
        titleStyle={styles.title}
      />
    </View>
  );
}

/**
 * The gap applies on both sides of the separator, so 24 lies above it and 24 below.
 */
const styles = StyleSheet.create({
  steps: { rowGap: 24 },
  label: { ...TextStyles.labelSmall, marginBottom: 4, color: PaletteTavelin.gray600 },
  title: { ...TextStyles.titleSmall, marginBottom: 12, color: PaletteTavelin.white100 },
});
