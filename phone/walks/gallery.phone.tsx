import { readdirSync } from 'node:fs';
import { screen } from '@testing-library/react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { fontFamilies } from '@/ui-kit/fonts';
import { WexoThemeProvider } from '@/ui-kit/theme';
import { see, show } from '..';

test.each(readdirSync('gallery/pages'))('a phone can draw %s', async (file) => {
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
  screen.unmount();
});
