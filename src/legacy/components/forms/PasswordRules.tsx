/*
 * Tells the homeowner what a password must contain, either in one sentence or as an introduction
 * with a bullet for each rule. The rules come from the translated texts, and no password is
 * checked here.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { i18n } from '@/texts/legacy';

interface PasswordRulesProps {
  /** Shows one sentence instead of a list. */
  fromOnBoarding?: boolean;
  color?: string;
  variant?: string;
  style?: StyleProp<ViewStyle>;
}

export function PasswordRules({
  fromOnBoarding = false,
  color = PaletteTavelin.gray2400,
  variant,
  style,
}: PasswordRulesProps) {
  const text = { color, variant };
  // The text of a rule is also its key, so two rules in the list must not read the same.
  return (
    <View style={style}>
      {fromOnBoarding ? (
        <Text {...text} style={styles.sentence}>
          {i18n.t('screens.ChangePassword.rules')}
        </Text>
      ) : (
        <>
          <Text {...text} style={styles.sentence}>
            {i18n.t('screens.ChangePassword.yourPasswordMustContain')}
          </Text>
          {i18n.t('common.passwordRules').map((rule) => (
            <Text key={rule} {...text} style={styles.rule}>
              {`• ${rule}`}
            </Text>
          ))}
        </>
      )}
    </View>
  );
}

/**
 * The margin sets the bullets 10 to the right of the sentence above them.
 */
const styles = StyleSheet.create({
  sentence: { ...TextStyles.body, lineHeight: 18 },
  rule: { ...TextStyles.caption, marginLeft: 10, lineHeight: 20 },
});
