/*
 * Shows the panel's last known grid state, a button to switch it by hand and steps to check
 * whether that state still holds. The three sections read the state from the store themselves, so
 * they follow a change without passing props. `useGridSwitch` does the switching, and the texts
 * come as lists whose order the code relies on.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ButtonFlat } from '@/legacy/components/ButtonFlat';
import { SectionSeparator } from '@/legacy/components/SectionSeparator';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useAppSelector } from '@/store/hooks';
import {
  isMostUpstreamPanelOffGridSelector,
  mostUpstreamPanelStateSelector,
  storageBrandSelector,
} from '@/store/selectors';
import { SupportLink } from '../SupportLink';
import { page, SIDE_MARGIN } from '../styles';
import { getTroubleshootSteps, t } from './helpers';
import { Step } from './Step';
import { useGridSwitch } from './useGridSwitch';

/**
 * A panel that can't reach its battery doesn't notice an outage, so the homeowner switches the panel
 * off the grid by hand, and back.
 */
export function BackupCommunicationLost() {
  // The inset is added as padding inside the scrolled content, so the support link can be scrolled
  // clear of the phone's bottom edge.
  const { bottom } = useSafeAreaInsets();
  return (
    <ScrollView
      style={page.screen}
      contentContainerStyle={{ paddingHorizontal: SIDE_MARGIN, paddingBottom: bottom }}
    >
      <LastKnownState />
      <SectionSeparator />
      <ManualSwitch />
      <SectionSeparator />
      <Troubleshooting />
      <SupportLink question={t('needMoreHelpQuestion')} link={t('customerSupport')} />
    </ScrollView>
  );
}

function LastKnownState() {
  const brand = useAppSelector(storageBrandSelector) ?? '';
  const isOffGrid = useAppSelector(isMostUpstreamPanelOffGridSelector);
  // The text is a pair with the on-grid wording first. Turning the pair around in the texts would
  // show the wrong state without any type error.
  const [onGrid, offGrid] = t('panelState');
  return (
    <View style={styles.section}>
      <Text style={styles.subtitle}>{t('subtitle', { brand })}</Text>
      <Text
        color={isOffGrid ? PaletteTavelin.red100 : PaletteTavelin.green100}
        style={styles.state}
        testID="last-known-state"
      >
        {isOffGrid ? offGrid : onGrid}
      </Text>
      <Text style={styles.caption}>{t('lastKnownState')}</Text>
    </View>
  );
}

/**
 * The button names the action, not the state: off the grid it offers to go back on, and otherwise
 * to go off. The caution appears only while the panel is off the grid.
 */
function ManualSwitch() {
  const isOffGrid = useAppSelector(isMostUpstreamPanelOffGridSelector);
  // `loading` belongs to the running switch and is shown on the button while the request is under
  // way.
  const [onPressSwitchStateButton, loading] = useGridSwitch();
  // The order matters here too: going on the grid comes first, going off it second.
  const [goOnGrid, goOffGrid] = t('button');
  // Split in two so that the opening words can have a stronger style inside the same paragraph.
  const [caution, reason] = t('cautionMessage');
  return (
    <View style={styles.section}>
      <Text style={[page.paragraph, styles.explanation]}>{t('detailedInfo')}</Text>
      <ButtonFlat
        text={isOffGrid ? goOnGrid : goOffGrid}
        color={PaletteTavelin.black400}
        loading={loading}
        onPress={() => onPressSwitchStateButton()}
      />
      {isOffGrid && (
        <Text style={[page.paragraph, styles.caution]}>
          <Text style={styles.cautionWord}>{caution}</Text>
          {reason}
        </Text>
      )}
    </View>
  );
}

function Troubleshooting() {
  // Takes the full state where the other sections take a yes or no. `getTroubleshootSteps` gives
  // the on-grid steps for exactly ON_GRID and the off-grid steps for any other value, a missing
  // one included.
  const state = useAppSelector(mostUpstreamPanelStateSelector);
  const brand = useAppSelector(storageBrandSelector) ?? '';
  // The steps are counted from 1, so the first text gets `index` 0 + 1. The text is also the React
  // key, so two steps in one list must not read the same.
  return (
    <View style={styles.section}>
      <Text role="heading" style={page.heading}>
        {t('isMyHomeOnGridQuestion')}
      </Text>
      {getTroubleshootSteps(state, brand).map((text, index) => (
        <Step key={text} index={index + 1} text={text} />
      ))}
    </View>
  );
}

/**
 * The shared text styles are spread first, so the keys after them win.
 */
const styles = StyleSheet.create({
  section: { paddingVertical: 30 },
  subtitle: {
    ...TextStyles.paragraphLarge,
    paddingHorizontal: 32,
    textAlign: 'center',
    color: PaletteTavelin.white100,
  },
  state: { ...TextStyles.pageTitle, marginTop: 24, textAlign: 'center' },
  caption: {
    ...TextStyles.caption,
    marginTop: 4,
    textAlign: 'center',
    color: PaletteTavelin.gray600,
  },
  explanation: { marginBottom: 30 },
  caution: { marginTop: 20, textAlign: 'center' },
  cautionWord: { ...TextStyles.label, color: PaletteTavelin.white100 },
});
