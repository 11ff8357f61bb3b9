/*
 * Lays a settings screen out in three parts inside one container: a header with a back arrow, a
 * scroll view for the children, and an optional footer. It holds no state; what it shows follows
 * from the props, with defaults for side spacing, dividers and the way back. Header and footer
 * stand outside the scroll view, so they stay put while the children move.
 */
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { KeyboardAwareScrollView } from 'react-native-keyboard-controller';
import { Footer, Header, HeaderElement, type TextParam } from '@/ui-kit';
import { ScreenContainer } from '@/ui-kit/containers';
import { NavigationService } from './services/navigation';

export const SETTINGS_SCREEN_LAYOUT_HORIZONTAL_SPACING = 22;
export const SETTINGS_SCREEN_LAYOUT_BOTTOM_SPACING = 30;
const FOOTER_BOTTOM_SPACING = 20;

type Props = {
  /**
   * Also the stem of the parts' own IDs: "wifi" gives "wifi-header" and "wifi-header-back-button".
   */
  testID?: string;
  headerTitle?: string;
  headerSubtitle?: TextParam[];
  showHeaderDivider?: boolean;
  rightElement?: ReactNode;
  /** Takes the place of going back. */
  onBackPress?: () => void;
  scrollEnabled?: boolean;
  contentContainerStyle?: StyleProp<ViewStyle>;
  /**
   * Applies to the scroll view alone, not to header or footer. A 0 is kept, since the default
   * replaces only undefined.
   */
  paddingHorizontal?: number;
  /**
   * A falsy value, such as null, leaves the footer out, and showFooterDivider then has no effect.
   */
  footerContent?: ReactNode;
  showFooterDivider?: boolean;
  children?: ReactNode;
};

/**
 * Made outside the component, so the default handler stays the same function from one render to
 * the next.
 */
const goBack = () => NavigationService.goBack();

/** A header with the way back, content that scrolls, and a footer that stays. */
export const SettingsScreenLayout = ({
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
}: Props) => (
  <ScreenContainer testID={testID}>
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
    <KeyboardAwareScrollView
      testID={`${testID}-keyboard-aware-scroll-view`}
      bounces={false}
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      scrollEnabled={scrollEnabled}
      style={{ paddingHorizontal }}
      contentContainerStyle={contentContainerStyle}
    >
      {children}
    </KeyboardAwareScrollView>
    {footerContent ? (
      <Footer
        testID={`${testID}-footer`}
        backgroundColor="neutral.925"
        paddingBottom={FOOTER_BOTTOM_SPACING}
        withDivider={showFooterDivider}
      >
        {footerContent}
      </Footer>
    ) : null}
  </ScreenContainer>
);
