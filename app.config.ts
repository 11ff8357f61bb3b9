/*
 * Builds the app's Expo configuration from the build keys read beside it. The keys choose the link
 * schemes and feed the native services, whose parts go into the iOS and Android sections and to
 * the front of the plugins. `tsx/cjs` has to load first, because it lets Node require the
 * TypeScript modules imported below it.
 */
import 'tsx/cjs';
import type { ExpoConfig } from 'expo/config';
import { type BuildKeys, readBuildKeys } from './environments/buildKeys';
import { nativeServices } from './environments/nativeServices';

const buildKeys = readBuildKeys(__dirname);

const services = nativeServices(buildKeys);

/** The schemes of links that open the app. The vehicle-connection service's answer has one of its own. */
function appSchemes({ ENV, SMARTCAR_CLIENT_ID }: BuildKeys): string[] {
  // The match is exact: a missing ENV, or 'prod' in lower case, gives the test scheme.
  const own = ['Prod', 'Prerelease'].includes(ENV ?? '') ? 'vazadu' : 'vazadu-test';
  return SMARTCAR_CLIENT_ID ? [own, `sc${SMARTCAR_CLIENT_ID}`] : [own];
}

const GROUND = '#0A0A0A';

const config: ExpoConfig = {
  name: 'Homeowner',
  slug: 'homeowner',
  scheme: appSchemes(buildKeys),
  version: '2.30.0',
  orientation: 'portrait',
  userInterfaceStyle: 'dark',
  backgroundColor: GROUND,
  icon: './assets/icon.png',
  ios: { ...services.ios, supportsTablet: false, bundleIdentifier: 'io.wexo.homeowner' },
  android: {
    ...services.android,
    package: 'io.wexo.homeowner',
    adaptiveIcon: {
      foregroundImage: './assets/icon-foreground.png',
      monochromeImage: './assets/icon-monochrome.png',
      backgroundColor: GROUND,
    },
  },
  plugins: [
    ...services.plugins,
    [
      'expo-splash-screen',
      { image: './assets/splash.png', imageWidth: 200, backgroundColor: GROUND },
    ],
  ],
  web: { bundler: 'metro', output: 'single' },
  experiments: { reactCompiler: true },
  extra: { buildKeys },
};

export default config;
