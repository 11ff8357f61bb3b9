import { Box } from '@/ui-kit/primitives';

/** The data tab has no content. */
export const DummyScreen = () => <Box flex={1} backgroundColor="neutral.950" testID="home-page" />;
