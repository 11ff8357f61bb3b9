/*
 * Frames a screen with a header, a scroll view that makes way for the keyboard, and an optional
 * footer below it. The header and footer report their heights through `onLayout`, and these, with
 * the window's height, decide whether the header stays above the scroll view or moves into it. The
 * footer is outside the scroll view in both cases.
 */
import { type ReactNode, useState } from 'react';
import { type StyleProp, useWindowDimensions, type ViewStyle } from 'react-native';
import { KeyboardAwareScrollView } from 'react-native-keyboard-controller';
import { NavigationService } from '@/shell/services/navigation';
import { Box, Footer, Header, HeaderElement, type TextParam } from '@/ui-kit';
import { ScreenContainer } from '@/ui-kit/containers';

export const SETTINGS_SCREEN_LAYOUT_HORIZONTAL_SPACING = 22;
export const SETTINGS_SCREEN_LAYOUT_BOTTOM_SPACING = 30;
const FOOTER_BOTTOM_SPACING = 20;
/**
 * The least height the content may be left with under a fixed header. In a window of 568, a header
 * of 250 and a footer of 90 leave 228, so the header scrolls.
 */
const MIN_CONTENT_HEIGHT = 240;

type Props = {
  testID?: string;
  headerTitle?: string;
  headerSubtitle?: TextParam[];
  showHeaderDivider?: boolean;
  rightElement?: ReactNode;
  /** Called instead of going back. */
  onBackPress?: () => void;
  /**
   * Left out, it falls to the scroll view's own default, which is to scroll.
   */
  scrollEnabled?: boolean;
  contentContainerStyle?: StyleProp<ViewStyle>;
  paddingHorizontal?: number;
  footerContent?: ReactNode;
  showFooterDivider?: boolean;
  children?: ReactNode;
};

/**
 * Calls the service without arguments, whatever the press hands over.
 */
const goBack = () => NavigationService.goBack();

/** A header with the way back, content that scrolls, and a footer that stays. */
export function SettingsScreenLayout({
  testID,
  headerTitle,
  headerSubtitle,
  showHeaderDivider = false,
  rightElement,
  onBackPress = goBack,
  scrollEnabled,
  contentContainerStyle,
  paddingHorizontal = SETTINGS_SCREEN_LAYOUT_HORIZONTAL_SPACING,
  footerContent,
  showFooterDivider = false,
  children,
}: Props) {
  const { height: windowHeight } = useWindowDimensions();
  // Both heights are 0 until the first layout, so in a window of ordinary height the header starts
  // out fixed and moves only once it has been measured.
  const [headerHeight, setHeaderHeight] = useState(0);
  const [footerHeight, setFooterHeight] = useState(0);
  // With large text on a small phone the header scrolls too, to leave enough room for the content.
  const headerScrolls = windowHeight - headerHeight - footerHeight < MIN_CONTENT_HEIGHT;

  // Built once and placed in one of two spots below. Inside the scroll view it would be narrowed
  // by the horizontal padding, so a negative margin of the same size restores its full width. It
  // keeps measuring itself there, so it can become fixed again when there is room.
  const header = (
    <Box
      onLayout={({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height)}
      style={headerScrolls && { marginHorizontal: -paddingHorizontal }}
    >
      <Header
        testID={`${testID}-header`}
        title={headerTitle}
        subtitle={headerSubtitle}
        paddingBottom={SETTINGS_SCREEN_LAYOUT_BOTTOM_SPACING}
        withDivider={showHeaderDivider}
        leftElement={
          <HeaderElement
            testID={`${testID}-header-back-button`}
            type="icon"
            icon="arrowBack"
            onPress={onBackPress}
          />
        }
        rightElement={rightElement}
      />
    </Box>
  );

  return (
    <ScreenContainer testID={testID}>
      {!headerScrolls && header}
      <KeyboardAwareScrollView
        testID={`${testID}-keyboard-aware-scroll-view`}
        bounces={false}
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        scrollEnabled={scrollEnabled}
        style={{ paddingHorizontal }}
        contentContainerStyle={contentContainerStyle}
      >
        {headerScrolls && header}
        {children}
      </KeyboardAwareScrollView>
      {footerContent ? (
        <Box onLayout={({ nativeEvent }) => setFooterHeight(nativeEvent.layout.height)}>
          <Footer
            testID={`${testID}-footer`}
            backgroundColor="neutral.925"
            paddingBottom={FOOTER_BOTTOM_SPACING}
            withDivider={showFooterDivider}
          >
            {footerContent}
          </Footer>
        </Box>
      ) : null}
    </ScreenContainer>
  );
}
