/*
 * Frames the content of a charge mode with a title above and the main and back buttons below. The
 * title and content share a scroll view, while the buttons stay outside it and remain in view. Two
 * measured heights decide whether scrolling is on. The back button reads the step from the
 * configuration context, so this has to be rendered inside both charge providers.
 */
import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isSmallerScreen } from '@/core/screenSize';
import { ModalHandler } from '@/shell/modals';
import { i18n } from '@/texts/legacy';
import { TextOnlyButton } from '../TextOnlyButton';
import { Title } from '../Title';
import { PaletteTavelin, TextStyles } from '../theme';
import { ChargeBySunshineSteps } from './chargeConfig';
import { useWexoDriveChargeConfigContext } from './chargeConfigContext';
import { useWexoDriveChargeModalContext } from './chargeModalContext';
import { MainButton } from './MainButton';
import { SECOND_SCREEN_MARGIN_LEFT } from './measures';
import { getModalTitle } from './texts';

/** The space above the content: the modal's handle, and a strip of the screen behind the modal. */
const ROOM_ABOVE = 44;

/** The title and the buttons around a way of charging. On a short screen the content scrolls. */
export function DriveModalGenericWrapper({ children }: { children: ReactNode }) {
  const { chargeType } = useWexoDriveChargeModalContext();
  const insets = useSafeAreaInsets();
  const { height } = useWindowDimensions();
  const [shownHeight, setShownHeight] = useState(0);
  const [contentHeight, setContentHeight] = useState(0);
  // Both heights start at 0, so scrolling is off until layout reports them. The extra 1 absorbs
  // fractions from rounding: content of 500.4 in a view of 500 stays still, 502 scrolls.
  const isTooHigh = contentHeight > shownHeight + 1;

  // The limit follows the window: at a height of 800 with a top inset of 47, the modal may take
  // 800 - 47 - 44 = 709.
  return (
    <View style={{ maxHeight: height - insets.top - ROOM_ABOVE }}>
      <ScrollView
        bounces={false}
        scrollEnabled={isTooHigh}
        // Lets keys scroll the content, which may hold nothing else that takes the focus.
        tabIndex={isTooHigh ? 0 : undefined}
        onLayout={({ nativeEvent }) => setShownHeight(nativeEvent.layout.height)}
        onContentSizeChange={(_, fullHeight) => setContentHeight(fullHeight)}
        contentContainerStyle={styles.content}
      >
        <Title color={PaletteTavelin.white100} style={styles.title}>
          {getModalTitle(chargeType)}
        </Title>
        {children}
      </ScrollView>
      <View style={[styles.buttons, { marginBottom: insets.bottom }]}>
        <MainButton />
        <BackButton />
      </View>
    </View>
  );
}

function BackButton() {
  const { chargeConfigStep, setChargeConfigStep, chargeWithSunshineAnimation } =
    useWexoDriveChargeConfigContext();
  const goBack = () => {
    // Only the grid usage step has a step to return to. From any other state, which includes the
    // modes without steps, back closes the modal.
    if (chargeConfigStep !== ChargeBySunshineSteps.GRID_USAGE_STEP) return ModalHandler.close();
    // Step and animation change together; setting the step alone would leave the animation in its
    // forward state.
    setChargeConfigStep(ChargeBySunshineSteps.PRIORITIZATION_STEP);
    chargeWithSunshineAnimation(false);
  };
  return (
    <TextOnlyButton
      text={i18n.t('common.buttons.back')}
      textColor={PaletteTavelin.gray600}
      textStyle={TextStyles.label}
      onPress={goBack}
      style={styles.back}
    />
  );
}

/**
 * The top margin of the buttons is chosen once on import, not on each render.
 */
const styles = StyleSheet.create({
  content: { paddingHorizontal: SECOND_SCREEN_MARGIN_LEFT },
  title: { marginTop: 12, marginBottom: 8 },
  buttons: { marginTop: isSmallerScreen ? 10 : 30, marginHorizontal: SECOND_SCREEN_MARGIN_LEFT },
  back: { alignSelf: 'center' },
});
