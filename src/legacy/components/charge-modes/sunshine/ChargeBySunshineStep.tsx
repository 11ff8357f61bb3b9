/*
 * Renders one question and a button for each of its answers, with an optional caution below an
 * answer. The same button serves both kinds of option: one that stays selected acts as a radio
 * button, and one that leads onwards acts as a plain button. Being out of view hides the whole
 * step from screen readers and disables its buttons, since the step stays mounted beside the other
 * one.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { InsetShadow } from '@/legacy/components/InsetShadow';
import { onSpaceBar } from '@/legacy/components/spaceBar';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';
import type { StepContent, StepOption } from './steps';

/**
 * Space below each button. A caution takes part of it back with a top margin of 6 - 14 = -8, which
 * leaves 6 between the button and its caution.
 */
const GAP = 14;

/** One question with its answers. Keys and screen readers can't reach it while it is out of view. */
export function ChargeBySunshineStep({
  title,
  optionButtons,
  isInView,
}: StepContent & { isInView: boolean }) {
  // The option titles serve as keys, so they have to differ within a question. The `!!` matters
  // for an empty caution: React Native doesn't accept a bare string inside a View.
  return (
    <View style={styles.step} aria-hidden={!isInView}>
      <Text style={styles.question}>{title}</Text>
      {optionButtons.map((option) => (
        <View key={option.title}>
          <SelectableButton {...option} disabled={!isInView} />
          {!!option.info && (
            <View role="alert" style={styles.info}>
              <Text style={styles.infoText}>{option.info}</Text>
            </View>
          )}
        </View>
      ))}
    </View>
  );
}

function SelectableButton({
  icon: Icon,
  title,
  subtitle,
  selected,
  disabled,
  onPress,
}: StepOption & { disabled: boolean }) {
  // Compares with undefined, because false also means a choice, namely one that isn't selected. A
  // test for truth would take the radio role from it.
  const isChoice = selected !== undefined;
  // Spreading false adds no props, so plain and disabled buttons get no handler for the space bar.
  // The shadow needs a fixed height: 100 with a subtitle, 80 without.
  return (
    <TouchableOpacity
      accessibilityRole={isChoice ? 'radio' : 'button'}
      aria-checked={selected}
      activeOpacity={0.7}
      disabled={disabled}
      onPress={onPress}
      {...(isChoice && !disabled && onSpaceBar(onPress))}
      style={styles.button}
    >
      <InsetShadow
        height={subtitle ? 100 : 80}
        borderRadius={10}
        xOffset={0}
        yOffset={1}
        enableInsetLightShadow
      >
        <View style={[styles.face, selected && styles.selected]}>
          <View style={styles.icon}>
            <Icon color={PaletteTavelin.white100} />
          </View>
          <View style={styles.texts}>
            <Text maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER} style={styles.title}>
              {title}
            </Text>
            {!!subtitle && (
              <Text allowFontScaling={false} weight="300" style={styles.subtitle}>
                {subtitle}
              </Text>
            )}
          </View>
        </View>
      </InsetShadow>
    </TouchableOpacity>
  );
}

const white = { ...TextStyles.paragraph, color: PaletteTavelin.white100 };

/**
 * The question's fixed height makes the answers of both steps start on one line. Each face has a
 * border in its own background colour, so selecting it changes only the colour and doesn't move
 * the content.
 */
const styles = StyleSheet.create({
  step: { flex: 1, minHeight: 380 },
  question: { ...TextStyles.paragraph, height: 60, color: PaletteTavelin.gray600 },
  button: { width: '100%', marginBottom: GAP, borderRadius: 10 },
  face: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16,
    borderRadius: 10,
    borderWidth: 1.5,
    borderColor: PaletteTavelin.black200,
    backgroundColor: PaletteTavelin.black200,
  },
  selected: { borderColor: PaletteTavelin.white100 },
  icon: { width: 52, height: 52, marginRight: 20 },
  texts: { width: '70%', flexShrink: 1 },
  title: { ...white, fontFamily: FontsTavelin.medium },
  subtitle: { ...white, fontFamily: FontsTavelin.light },
  info: {
    marginTop: 6 - GAP,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderRadius: 8,
    backgroundColor: PaletteTavelin.red100,
  },
  infoText: white,
});
