/*
 * Opens the embedded browser over a page of the gallery itself, so trying it needs no other site.
 * The button and the browser are joined by the ref and the `openBrowser` function that one hook
 * returns.
 */
import { configureStore } from '@reduxjs/toolkit';
import { Provider } from 'react-redux';
import {
  type BrowserControls,
  EmbeddedBrowser,
  useEmbeddedBrowser,
} from '@/legacy/components/EmbeddedBrowser';
import { WideButton } from '@/legacy/components/WideButton';
import { Box, Text } from '@/ui-kit';
import { States } from '../States';

/**
 * An empty state is enough to give the Provider a store.
 */
const store = configureStore({ reducer: () => ({}) });

/**
 * There may be no navigation state yet, and then the address is left blank.
 */
const header = ({ navigationState, goBack, close }: BrowserControls) => (
  <Box flexDirection="row" backgroundColor="backgroundColor" padding={20} gap={20}>
    <Text color="primaryText" role="button" onPress={goBack}>
      Back
    </Text>
    <Text color="primaryText" flex={1} numberOfLines={1}>
      {navigationState?.url}
    </Text>
    <Text color="primaryText" role="button" onPress={close}>
      Close
    </Text>
  </Box>
);

/**
 * Kept apart from the page so that its hook runs below the Provider.
 */
const Opener = () => {
  const [browser, { openBrowser }] = useEmbeddedBrowser();
  return (
    <States>
      <WideButton text="Open a page" onPress={() => openBrowser(`${location.origin}/#button`)} />
      <EmbeddedBrowser ref={browser} header={header} testID="browser" />
    </States>
  );
};

export default function EmbeddedBrowserPage() {
  return (
    <Provider store={store}>
      <Opener />
    </Provider>
  );
}
