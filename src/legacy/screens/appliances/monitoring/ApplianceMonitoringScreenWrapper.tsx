/*
 * Gives the enrolment's screens a common layout: a fixed heading, scrolling content and a main
 * button below it. The caller passes the texts, the button's props and the content, and the frame
 * keeps no state of its own.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { KeyboardAwareScrollView } from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { WideButton, type WideButtonProps } from '@/legacy/components/WideButton';
import { Spinner } from '@/shell/Spinner';
import { buildTranslate } from '@/texts/legacy';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';

/**
 * Exported for texts that several screens share, such as the button's "continue".
 */
export const applianceMonitoringCommonTexts = buildTranslate('screens.ApplianceMonitoring.common');

interface WrapperProps {
  /**
   * Without a title the whole heading is left out, and the subtitle with it.
   */
  title?: string;
  subtitle?: string;
  /**
   * Replaces the content and the button, but not the heading. The children are unmounted
   * meanwhile, so whatever they must keep has to live outside them.
   */
  isLoading?: boolean;
  /**
   * Without these props there is no button. Its test id is set by the frame and can't be passed
   * in.
   */
  mainButtonProps?: Pick<WideButtonProps, 'text' | 'onPress' | 'disabled'>;
  /** The room between the field that is typed into and the keyboard. */
  keyboardOffset?: number;
  children: ReactNode;
}

/** The frame of the enrolment's screens. The content scrolls between the title and the button. */
export function ApplianceMonitoringScreenWrapper({
  title,
  subtitle,
  isLoading = false,
  mainButtonProps,
  keyboardOffset = 64,
  children,
}: WrapperProps) {
  const { bottom } = useSafeAreaInsets();
  // A tap on a control inside the scroll view works while the keyboard is open, instead of only
  // closing it. The bottom inset is padding of the whole frame, so the button stays above it.
  return (
    <View style={[styles.screen, { paddingBottom: bottom }]}>
      {!!title && <ApplianceMonitoringScreensTitle title={title} subtitle={subtitle} />}
      {isLoading ? (
        <View style={styles.loading} testID="appliance-monitoring-loading-indicator">
          <Spinner size="large" color={PaletteTavelin.white100} />
        </View>
      ) : (
        <>
          <KeyboardAwareScrollView
            bottomOffset={keyboardOffset}
            keyboardShouldPersistTaps="handled"
            showsVerticalScrollIndicator={false}
            style={styles.scroller}
            contentContainerStyle={styles.content}
          >
            {children}
          </KeyboardAwareScrollView>
          {mainButtonProps && (
            <View style={styles.button}>
              <WideButton {...mainButtonProps} testID="appliance-monitoring-main-button" />
            </View>
          )}
        </>
      )}
    </View>
  );
}

/**
 * Only the title's growth with the system's text size is capped here; the subtitle sets no limit.
 */
const ApplianceMonitoringScreensTitle = ({
  title,
  subtitle,
}: Pick<WrapperProps, 'title' | 'subtitle'>) => (
  <View style={styles.heading}>
    <Text
      role="heading"
      maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
      style={styles.title}
      testID="appliance-monitoring-screen-title"
    >
      {title}
    </Text>
    {!!subtitle && (
      <Text style={styles.subtitle} testID="appliance-monitoring-screen-subtitle">
        {subtitle}
      </Text>
    )}
  </View>
);

/**
 * The scroller takes all the height that is left, which keeps the button at the bottom even under
 * short content. The spinner is centred in 70% of the height, so it sits above the middle of the
 * screen's lower part.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  heading: { gap: 8, paddingHorizontal: 20, paddingTop: 8, paddingBottom: 16 },
  title: { ...TextStyles.pageTitle, color: PaletteTavelin.white100 },
  subtitle: { ...TextStyles.paragraph, color: PaletteTavelin.gray600 },
  loading: { height: '70%', justifyContent: 'center' },
  scroller: { flex: 1 },
  content: { gap: 12, paddingHorizontal: 20, paddingTop: 8, paddingBottom: 20 },
  button: { paddingHorizontal: 20, paddingTop: 12, paddingBottom: 20 },
});
