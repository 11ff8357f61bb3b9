/*
 * Shows a checkbox beside a sentence with two links. The parent owns the checked state: a press on
 * the box or the space bar runs the same toggle, which reports the opposite of policyCheck through
 * setPolicyCheck. The sentence stands outside the Pressable, so a press on a link opens its page
 * and leaves the consent as it was.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { onSpaceBar } from '@/legacy/components/spaceBar';
import { PaletteTavelin } from '@/legacy/components/theme';
import { Icon, TEXT_VARIANTS, Text } from '@/ui-kit';
import {
  redirectToPrivacyPolicy,
  redirectToTermsOfService,
  termsOfServiceTexts,
} from './termsOfService';

interface TermsOfServiceAndPrivacyPolicyCheckButtonProps {
  policyCheck: boolean;
  setPolicyCheck: (isChecked: boolean) => void;
  testID?: string;
}

const { TEXT, LINK } = TEXT_VARIANTS.CONTENT.PRIMARY;

/** The consent to the terms: only the box changes it, the links open the pages. */
export function TermsOfServiceAndPrivacyPolicyCheckButton({
  policyCheck,
  setPolicyCheck,
  testID,
}: TermsOfServiceAndPrivacyPolicyCheckButtonProps) {
  // The keys in the order in which the visible sentence shows them. Joined, they name the checkbox
  // for a screen reader, so a change to the sentence below needs the same change here. They are
  // joined without a separator, so the spaces between words have to come from the texts
  // themselves.
  const sentence = ['termsText', 'policy', 'and', 'termsOfService'] as const;
  const toggle = () => setPolicyCheck(!policyCheck);
  return (
    <View style={styles.row} testID={testID}>
      <Pressable
        role="checkbox"
        aria-checked={policyCheck}
        aria-label={sentence.map((key) => termsOfServiceTexts(key)).join('')}
        hitSlop={12}
        {...onSpaceBar(toggle)}
        onPress={toggle}
        style={[styles.box, policyCheck && styles.checkedBox]}
      >
        {policyCheck && <Icon name="check" size={24} color="neutral.000" />}
      </Pressable>
      <Text variant={TEXT} color="neutral.400" style={styles.text}>
        {termsOfServiceTexts('termsText')}
        <Text variant={LINK} color="neutral.100" role="link" onPress={redirectToPrivacyPolicy}>
          {termsOfServiceTexts('policy')}
        </Text>
        {termsOfServiceTexts('and')}
        <Text variant={LINK} color="neutral.100" role="link" onPress={redirectToTermsOfService}>
          {termsOfServiceTexts('termsOfService')}
        </Text>
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  box: {
    width: 30,
    height: 30,
    borderRadius: 6,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: PaletteTavelin.black100,
  },
  checkedBox: { backgroundColor: PaletteTavelin.white100 },
  text: { flex: 1, marginLeft: 10, marginTop: 2 },
});
