/*
 * Turns a circuit's state into a small coloured label. A table gives the text and the two colours
 * for each state that has a label, and the component looks the state up there and draws nothing if
 * it isn't listed.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, PaletteTavelin } from '@/legacy/components/theme';
import { SpaceState } from '@/store/enums';
import { buildTranslate } from '@/texts/legacy';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';

/**
 * The texts in the table are looked up once, as the module loads, so the translations have to be
 * ready by then.
 */
const translate = buildTranslate('common.spaceStates');

/**
 * Shared by two states: a circuit on standby reads and looks the same as an active one.
 */
const on = {
  text: translate('active'),
  backgroundColor: PaletteTavelin.greenOpaque,
  color: PaletteTavelin.green100,
};

/** How each state of a circuit reads and looks. */
export const styleMap = {
  [SpaceState.ACTIVE]: on,
  [SpaceState.STANDBY]: on,
  [SpaceState.DISABLED]: {
    text: translate('off'),
    backgroundColor: PaletteTavelin.redOpaque,
    color: PaletteTavelin.red100,
  },
  [SpaceState.PAUSED]: {
    text: translate('paused'),
    backgroundColor: PaletteTavelin.redOpaque,
    color: PaletteTavelin.red100,
  },
  [SpaceState.THROTTLED]: {
    text: translate('throttled'),
    backgroundColor: PaletteTavelin.orangeOpaque20,
    color: PaletteTavelin.orange300,
  },
};

interface StateLabelProps {
  state: SpaceState;
  testID?: string;
}

/** Whether a circuit is on. There is no label while the app can't tell. */
export function StateLabel({ state, testID }: StateLabelProps) {
  // The cast lets any state be used as a key; one without an entry gives undefined, which the next
  // line catches.
  const look = styleMap[state as keyof typeof styleMap];
  if (!look) return null;
  return (
    <View style={[styles.label, { backgroundColor: look.backgroundColor }]} testID={testID}>
      <Text
        maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
        numberOfLines={1}
        style={[styles.text, { color: look.color }]}
        testID="state-label-text"
      >
        {look.text}
      </Text>
    </View>
  );
}

/**
 * With the padding of 6 at each side, at most 58 of the 70 remain for the text, which is cut to
 * one line.
 */
const styles = StyleSheet.create({
  label: {
    height: 18,
    maxWidth: 70,
    justifyContent: 'center',
    paddingHorizontal: 6,
    borderRadius: 4,
  },
  text: {
    fontFamily: FontsTavelin.medium,
    fontSize: 10,
    lineHeight: 14,
    textTransform: 'uppercase',
    textAlign: 'center',
  },
});
