/*
 * Puts one other app on the lists that each phone system consults before it tells an app what else
 * is installed, chaining the Android manifest edit into the iOS Info.plist edit.
 */
import { type ConfigPlugin, withAndroidManifest, withInfoPlist } from 'expo/config-plugins';

const ALEXA = { packageName: 'com.amazon.dee.app', scheme: 'alexa' };

/** A phone says whether the Alexa app is installed only to an app whose manifest names it. */
export const withOtherApps: ConfigPlugin = (config) => {
  const withPackages = withAndroidManifest(config, (mod) => {
    const { manifest } = mod.modResults;
    const isOurs = (query: (typeof manifest.queries)[number]) =>
      query.package?.some(({ $ }) => $['android:name'] === ALEXA.packageName);
    // An entry from an earlier run is dropped before the new one is appended, so repeated runs
    // leave one.
    manifest.queries = [
      ...(manifest.queries ?? []).filter((query) => !isOurs(query)),
      { package: [{ $: { 'android:name': ALEXA.packageName } }] },
    ];
    return mod;
  });
  return withInfoPlist(withPackages, (mod) => {
    const schemes = mod.modResults.LSApplicationQueriesSchemes ?? [];
    // The Set keeps an existing ['alexa'] from growing to two entries.
    mod.modResults.LSApplicationQueriesSchemes = [...new Set([...schemes, ALEXA.scheme])];
    return mod;
  });
};
