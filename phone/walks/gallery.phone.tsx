/*
 * Draws the gallery's pages one by one inside the providers for safe area, gestures and theme,
 * then tries the developer menu on one of them. Each test unmounts its page at the end, so the
 * next begins with an empty screen.
 */
import { readdirSync } from 'node:fs';
import { screen } from '@testing-library/react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { fontFamilies } from '@/ui-kit/fonts';
import { WexoThemeProvider } from '@/ui-kit/theme';
import { openDevEntry, see, show } from '..';

async function open(file: string) {
  // The name is known only at run time, so the page is required here and must be a default export.
  const Page = require(`../../gallery/pages/${file}`).default;
  show(
    <SafeAreaProvider>
      <GestureHandlerRootView testID="page">
        <WexoThemeProvider mode="dark" fontFamily={fontFamilies.regular}>
          <Page />
        </WexoThemeProvider>
      </GestureHandlerRootView>
    </SafeAreaProvider>,
  );
  await see('page');
}

// The folder is read while the tests are being collected, so a new page gets its test without a
// change here.
test.each(readdirSync('gallery/pages'))('a phone can draw %s', async (file) => {
  await open(file);
  screen.unmount();
});

test('the developer menu shows a banner', async () => {
  await open('gen3-tab-screen.tsx');
  await openDevEntry('Show Kindra banner');
  await see('Kindra event 1');
  screen.unmount();
});
