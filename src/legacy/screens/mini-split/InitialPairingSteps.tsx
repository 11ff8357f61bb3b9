/*
 * Lists three numbered checks, a separator and a footer with a phone number that can be tapped.
 * The texts come from the translations, and Step gives each check the same layout of number and
 * text.
 */
import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { openPhoneDialer } from '@/legacy/api/phoneDialer';
import { SectionSeparator } from '@/legacy/components/SectionSeparator';
import { buildTranslate } from '@/texts/legacy';
import { NumberedIcon, Text } from '@/ui-kit';
import {
  INITIAL_BODY_TEXT_COLOR,
  INITIAL_FOOTER_TEXT_COLOR,
  INITIAL_LINE_HEIGHT,
  INITIAL_PHONE_DECORATION,
} from './constants';

const translate = buildTranslate('screens.MiniSplitTroubleShoot.initialPairing');

/**
 * The const assertion keeps the literal types, so that the spread still fits the props of Text.
 */
const body = {
  variant: 'primaryContentText',
  color: INITIAL_BODY_TEXT_COLOR,
  lineHeight: INITIAL_LINE_HEIGHT,
} as const;

const footer = {
  variant: 'secondaryContentHighlight',
  color: INITIAL_FOOTER_TEXT_COLOR,
  lineHeight: INITIAL_LINE_HEIGHT,
} as const;

/** What to confirm before a mini-split can be paired, and whom to call if it still can't. */
export function InitialPairingSteps() {
  // This text is a list of lines: the first stands flush, the others are indented beneath it. With
  // three lines, modelNumber takes one and variations two. Each variation is also its React key,
  // so no two may be equal.
  const [modelNumber, ...variations] = translate('step1');
  // The same string is shown and dialled, so a translation changes both together.
  const phoneNumber = translate('footer.phoneNumber');
  return (
    <View style={styles.steps}>
      <Step number={1}>
        <Text {...body}>{modelNumber}</Text>
        {variations.map((line) => (
          <Text key={line} {...body} style={styles.variation}>
            {line}
          </Text>
        ))}
      </Step>
      <Step number={2}>
        <Text {...body}>{translate('step2')}</Text>
      </Step>
      <Step number={3}>
        <Text {...body}>{translate('step3')}</Text>
      </Step>
      <SectionSeparator />
      <View>
        <Text {...footer}>{translate('footer.text')}</Text>
        <TouchableOpacity
          role="link"
          hitSlop={12}
          onPress={openPhoneDialer(phoneNumber)}
          style={styles.phone}
        >
          <Text {...footer} textDecorationLine={INITIAL_PHONE_DECORATION}>
            {phoneNumber}
          </Text>
        </TouchableOpacity>
      </View>
    </View>
  );
}

/**
 * The number also ends up in the test id: 2 gives troubleshoot-initial-pairing-number_icon_2.
 */
function Step({ number, children }: { number: number; children: ReactNode }) {
  return (
    <View style={styles.step}>
      <NumberedIcon number={number} testID={`troubleshoot-initial-pairing-number_icon_${number}`} />
      <View style={styles.texts}>{children}</View>
    </View>
  );
}

/**
 * The phone link is only as wide as its text, and hitSlop extends the touch area by 12 on each
 * side.
 */
const styles = StyleSheet.create({
  steps: { rowGap: 24 },
  step: { flexDirection: 'row', columnGap: 16 },
  texts: { flex: 1 },
  variation: { marginLeft: 8 },
  phone: { alignSelf: 'flex-start' },
});
