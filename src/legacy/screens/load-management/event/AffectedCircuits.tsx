/*
 * Shows a picture with a text below it that explains an event's effect on the circuits. While
 * loading, placeholder bars stand in for the text; afterwards a sentence built from the affected
 * circuits appears, between an optional header and body.
 */
import { StyleSheet, View } from 'react-native';
import { BoldableText } from '@/legacy/components/BoldableText';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { page } from '../page';
import { Bar } from './Bar';
import { EventPicture } from './EventPicture';
import { type Affected, createLimitedAndPoweredUpTextInfo } from './sentence';
import { usePowerOnOffGridMessage } from './usePowerOnOffGridMessage';

/** Says which circuits the event limits and, while it runs, which ones get the power instead. */
export const AffectedCircuits = ({ isLoading, ...affected }: Affected & { isLoading: boolean }) => (
  <View style={styles.section}>
    <EventPicture />
    <View style={styles.words}>
      {isLoading ? <AffectedCircuitsSkeleton /> : <Explanation {...affected} />}
    </View>
  </View>
);

/**
 * A component of its own, so its hook runs only once loading is over. The double negation keeps an
 * empty header or body from being rendered as bare text outside a Text.
 */
function Explanation(affected: Affected) {
  const { header, body } = usePowerOnOffGridMessage();
  return (
    <>
      {!!header && (
        <Text role="heading" style={page.heading}>
          {header}
        </Text>
      )}
      <BoldableText
        allText={createLimitedAndPoweredUpTextInfo(affected)}
        style={styles.sentence}
        testID="kindra-event-sentence"
      />
      {!!body && <Text style={page.paragraph}>{body}</Text>}
    </>
  );
}

const AffectedCircuitsSkeleton = () => (
  <>
    <Bar width="68%" />
    <Bar width="100%" />
    <Bar width="36%" />
  </>
);

/**
 * The three bars need 3 × 8 + 2 × 12 = 48, so minHeight decides the height while loading and a
 * short text doesn't make the section jump.
 */
const styles = StyleSheet.create({
  section: { paddingTop: 20, paddingBottom: 28, gap: 24 },
  words: { minHeight: 66, alignItems: 'center', justifyContent: 'center', gap: 12 },
  sentence: { ...TextStyles.paragraphLarge, color: PaletteTavelin.white100, textAlign: 'center' },
});
