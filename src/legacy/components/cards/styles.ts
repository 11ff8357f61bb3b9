/*
 * Defines the style sheet that the statistics screens share, from screen layout down to single
 * figures. Three plain objects hold what recurs: card backgrounds, large figures and small
 * captions. Entries spread one of them and add their own sizes or alignment, so a change to a base
 * reaches each entry that spreads it. The graphMeasure entries do not use the figure base and set
 * no colour.
 */
import { Dimensions, Platform, StyleSheet } from 'react-native';
import { FontsTavelin, PaletteTavelin, TextStyles } from '@/legacy/components/theme';

/** The margin on both sides of the statistics screens. */
export const MARGIN = 20;

/**
 * Read once on import, so the limits derived from it do not follow a later rotation or resize. At
 * a height of 800, overtimeContainer may grow to 528. The cap on doubleGraphs is then 360 and has
 * no effect on its 230; it starts to bite on windows lower than about 511.
 */
const { height } = Dimensions.get('window');

/**
 * The const assertion keeps '100%' a literal type. Widened to string, it would not fit React
 * Native's type for a width.
 */
const card = {
  width: '100%',
  borderRadius: 16,
  backgroundColor: PaletteTavelin.black500,
} as const;

/**
 * The size is left to the entries that spread this. includeFontPadding matters on Android alone,
 * where it removes the extra room above and below the glyphs.
 */
const figure = {
  color: PaletteTavelin.blue700,
  fontFamily: FontsTavelin.medium,
  includeFontPadding: false,
} as const;

/**
 * Colour and line height come after the spread so that they override whatever TextStyles.caption
 * sets.
 */
const caption = { ...TextStyles.caption, color: PaletteTavelin.gray600, lineHeight: 14 } as const;

/** What the statistics screens and their tabs share. */
export const styles = StyleSheet.create({
  /* The screen and its header */
  container: {
    flex: 1,
    paddingTop: 30,
    paddingHorizontal: MARGIN,
    backgroundColor: PaletteTavelin.black1000,
  },
  innerContainer: { flex: 1 },
  tabsContainer: { height: 70, flexDirection: 'row', alignItems: 'center' },
  iconContainer: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  scrollContainer: { paddingBottom: 15 },
  collapsibleDate: { marginVertical: 20 },
  title: { ...TextStyles.screenTitle, color: PaletteTavelin.white100 },
  date: { ...TextStyles.titleStrong, color: PaletteTavelin.white100, lineHeight: 24 },
  titleText: { ...TextStyles.label, color: PaletteTavelin.white100, lineHeight: 16 },
  separationTitleOne: { marginTop: 17, marginBottom: 14 },
  separation: { marginTop: 40, marginBottom: 14 },

  /* Cards and charts */
  energyContainer: { ...card, alignItems: 'center', padding: 20 },
  overtimeContainer: { maxHeight: height * 0.66 },
  dayBatteryContainer: { ...card, paddingTop: 47, paddingBottom: 40 },
  graphs: { width: '100%', height: 210, marginBottom: 23 },
  batteryGraphs: { width: '100%', height: 160, marginBottom: 0 },
  doubleGraphs: { width: '100%', height: 230, maxHeight: height * 0.45 },

  /* Figures */
  graphViewMeasureBatteryGrid: {
    width: '95%',
    marginBottom: 16,
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  graphChargedDischarged: { minWidth: 120 },
  graphChargedDischargedRight: { minWidth: 120, alignItems: 'flex-end' },
  textChargedDischarged: caption,
  textChargedDischargedLeft: { ...caption, textAlign: 'left' },
  textChargedDischargedRight: { ...caption, textAlign: 'right' },
  graphMeasureNumber: {
    fontFamily: FontsTavelin.medium,
    fontWeight: '500',
    fontSize: 36,
    includeFontPadding: false,
  },
  graphMeasureUnit: {
    fontFamily: FontsTavelin.medium,
    fontWeight: '400',
    fontSize: 24,
    includeFontPadding: false,
  },
  energyUsedCardValueStyle: { ...figure, fontSize: 48 },
  energyUsedCardUnitStyle: { ...figure, fontSize: 32 },
  cardValueStyle: { ...figure, fontSize: 40 },
  cardUnitStyle: { ...figure, fontSize: 32 },

  /* Battery */
  sunContainer: { flexDirection: 'row', alignItems: 'center' },
  sunText: {
    ...TextStyles.body,
    color: PaletteTavelin.gray600,
    lineHeight: Platform.OS === 'ios' ? 20 : 17,
  },
  batteryComparisonText: { marginTop: 30 },
  notificationContainer: { marginTop: 20, marginBottom: 32 },

  /* Where the grid's energy comes from */
  gridInfoSection: { flexDirection: 'row', columnGap: 20 },
  gridInfoSubSection: { flex: 1 },
  titleGridInfoOther: TextStyles.bodyLarge,
  textColumns: { ...TextStyles.paragraphSmall, color: PaletteTavelin.gray600 },
  textTitle: { ...TextStyles.paragraphSmall, color: PaletteTavelin.gray600 },
});
