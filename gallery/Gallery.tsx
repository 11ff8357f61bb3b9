/// <reference types="expo/types" />
import { type ComponentType, lazy, Suspense, useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Box, fontFamilies, loadFonts, Text, WexoThemeProvider } from '@/ui-kit';
import { IsThemeInUse } from './InUsedTheme';

type Page = { default: ComponentType };

// Every file in pages/ is a page, and its name is its address: pages/button.tsx is /#button.
// Each is loaded when it is opened, so that a broken page leaves the others alone.
const files = require.context('./pages', false, /\.tsx$/, 'lazy');
const pages = new Map(
  files.keys().map((file) => {
    const name = file.slice('./'.length, -'.tsx'.length);
    return [name, lazy(() => files<Promise<Page>>(file))];
  }),
);

/** Loading `appLinks` empties the browser's address. This puts it back, since it names the gallery's page. */
const keepAddress = async () => {
  const { href } = location;
  await import('@/platform/appLinks');
  history.replaceState(null, '', href);
};

const useAddress = () => {
  const [address, setAddress] = useState(location.hash.slice(1));
  useEffect(() => {
    const follow = () => setAddress(location.hash.slice(1));
    window.addEventListener('hashchange', follow);
    return () => window.removeEventListener('hashchange', follow);
  }, []);
  return address;
};

const Contents = () => (
  <WexoThemeProvider mode="dark" fontFamily={fontFamilies.regular}>
    <Box flex={1} backgroundColor="backgroundColor" padding={22} gap={12}>
      <Text variant="header4" color="primaryText">
        Gallery
      </Text>
      {[...pages.keys()].map((name) => (
        <a key={name} href={`#${name}`}>
          <Text color="primaryText">{name}</Text>
        </a>
      ))}
    </Box>
  </WexoThemeProvider>
);

/** The screens come in the dark theme only, and the app's sheet host can be on the page only once. */
const themesOf = (page: string) =>
  /^(legacy|gen3|host)-/.test(page) ? (['dark'] as const) : (['dark', 'light'] as const);

const InItsThemes = ({ name, of: Page }: { name: string; of: ComponentType }) => {
  const [inUse, setInUse] = useState('dark');
  return (
    <View style={{ flex: 1, flexDirection: 'row', flexWrap: 'wrap' }}>
      {themesOf(name).map((mode) => (
        <WexoThemeProvider key={mode} mode={mode} fontFamily={fontFamilies.regular}>
          <Box
            testID={mode}
            onPointerDown={() => setInUse(mode)}
            onFocus={() => setInUse(mode)}
            backgroundColor="backgroundColor"
            flexGrow={1}
            flexBasis={390}
            minHeight={844}
            overflow="hidden"
          >
            <Suspense>
              <IsThemeInUse value={mode === inUse}>
                <Page />
              </IsThemeInUse>
            </Suspense>
          </Box>
        </WexoThemeProvider>
      ))}
    </View>
  );
};

export const Gallery = () => {
  const [isReady, setIsReady] = useState(false);
  const address = useAddress();
  const Page = pages.get(address);
  useEffect(() => {
    Promise.all([loadFonts(), keepAddress()]).then(() => setIsReady(true));
  }, []);

  if (!isReady) return null;
  return (
    <SafeAreaProvider>
      <GestureHandlerRootView style={{ flex: 1 }}>
        <ScrollView contentContainerStyle={{ flexGrow: 1 }}>
          {Page ? <InItsThemes key={address} name={address} of={Page} /> : <Contents />}
        </ScrollView>
      </GestureHandlerRootView>
    </SafeAreaProvider>
  );
};
