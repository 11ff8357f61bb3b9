/*
 * Shows the app's screen and sheet containers, each inside a small framed box that plays the part
 * of a phone. Phone supplies the frame and made-up safe-area insets, and Content fills a container
 * that has nothing of its own to show. The containers therefore lay themselves out as on a device
 * with a notch, whatever browser the gallery runs in.
 */
import type { ReactNode } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { SettingsScreenLayout } from '@/gen3/components/SettingsScreenLayout';
import { Box, Button, Text, TextInput, TextType } from '@/ui-kit';
import {
  KeyboardAwareScrollableScreen,
  NavigationCard,
  ScreenContainer,
  ScrollableScreen,
  SettingsSectionList,
  SheetContainer,
} from '@/ui-kit/containers';
import { State, States } from '../States';

/**
 * They add up to 81, so a container that applies both top and bottom keeps less than 70 of the
 * default height of 150.
 */
const insets = { top: 47, bottom: 34, left: 0, right: 0 };
/**
 * Pressing back or a navigation card leaves the gallery where it is.
 */
const ignore = () => {};

/** A small phone with a notch. */
const Phone = ({
  name,
  height = 150,
  children,
}: {
  /**
   * Drawn as a caption above the frame, outside the phone.
   */
  name: string;
  /**
   * The frame's height stays fixed, so content taller than it has to scroll or overflow.
   */
  height?: number;
  /**
   * Reads the made-up insets only through SafeAreaInsetsContext, whose nearest provider wins over
   * the one at the gallery's root.
   */
  children: ReactNode;
}) => (
  <State name={name}>
    <Box height={height} borderWidth={1} borderColor="neutral.500">
      <SafeAreaInsetsContext value={insets}>{children}</SafeAreaInsetsContext>
    </Box>
  </State>
);

/**
 * Without a height it grows to fill its container, which shows how far that reaches. With 300 in a
 * phone of 150 it is too tall to fit, which gives the scrolling screen something to scroll.
 */
const Content = ({ height }: { height?: number }) => (
  <Box flexGrow={1} height={height} padding={12} backgroundColor="dividerColor">
    <Text color="primaryText">Content</Text>
  </Box>
);

export default function ContainersPage() {
  return (
    <States>
      <Phone name="Settings screen" height={480}>
        <SettingsScreenLayout
          testID="settings"
          headerTitle="Help and support"
          headerSubtitle={[{ text: 'We are here for you.', textType: TextType.Text }]}
          onBackPress={ignore}
          showFooterDivider
          footerContent={<Button variant="primary" label="Done" />}
        >
          <SettingsSectionList
            sections={[
              { testID: 'account', text: 'Account', leftIconName: 'settings' },
              { testID: 'help', text: 'Help center', leftIconName: 'caution', variant: 'link' },
            ]}
          />
        </SettingsScreenLayout>
      </Phone>
      <Phone name="Screen">
        <ScreenContainer>
          <Content />
        </ScreenContainer>
      </Phone>
      <Phone name="Scrolling screen">
        <ScrollableScreen>
          <Content height={300} />
        </ScrollableScreen>
      </Phone>
      <Phone name="Scrolling screen with a field" height={180}>
        <KeyboardAwareScrollableScreen>
          <TextInput fieldLabel="Rate" placeholder="0.32" />
        </KeyboardAwareScrollableScreen>
      </Phone>
      <Phone name="Sheet with navigation cards" height={220}>
        <SheetContainer>
          <Box padding={20}>
            <NavigationCard
              testID="name"
              label="Edit panel name"
              marginBottom={15}
              onPress={ignore}
            />
            <NavigationCard testID="map" label="Send breaker map" onPress={ignore} />
          </Box>
        </SheetContainer>
      </Phone>
    </States>
  );
}
