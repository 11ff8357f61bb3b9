import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import {
  AndroidConfig,
  type ConfigPlugin,
  withAndroidManifest,
  withDangerousMod,
  withInfoPlist,
} from 'expo/config-plugins';
import { type BuildKeys, requireServicesOrigin } from './buildKeys';

/** The hosts that speak no TLS: the panel on its own Wi-Fi, and the simulated home. */
function plainHosts({ PANEL_ACCESS_POINT_URL, SERVICES_ORIGIN }: BuildKeys): string[] {
  const hosts = [PANEL_ACCESS_POINT_URL ?? '', SERVICES_ORIGIN ?? '']
    .filter((address) => address.startsWith('http://'))
    .map((address) => new URL(address).hostname);
  return [...new Set(hosts)];
}

function writeRules(androidRoot: string, variant: string, rules: string): void {
  const folder = join(androidRoot, 'app/src', variant, 'res/xml');
  mkdirSync(folder, { recursive: true });
  writeFileSync(
    join(folder, 'network_security_config.xml'),
    `<network-security-config>${rules}</network-security-config>\n`,
  );
}

/** An Android release refuses plain HTTP to every host that its network rules don't name. */
const withPlainHosts: ConfigPlugin<string[]> = (config, hosts) => {
  const named = withAndroidManifest(config, (mod) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(mod.modResults);
    application.$['android:networkSecurityConfig'] = '@xml/network_security_config';
    return mod;
  });
  return withDangerousMod(named, [
    'android',
    (mod) => {
      const root = mod.modRequest.platformProjectRoot;
      const domains = hosts.map((host) => `<domain includeSubdomains="false">${host}</domain>`);
      const allowed = `<domain-config cleartextTrafficPermitted="true">${domains.join('')}</domain-config>`;
      writeRules(root, 'main', hosts.length > 0 ? allowed : '');
      // Debug builds load their code from the bundler, at whatever address it runs.
      for (const variant of ['debug', 'debugOptimized']) {
        writeRules(root, variant, '<base-config cleartextTrafficPermitted="true" />');
      }
      return mod;
    },
  ]);
};

/** Lets a phone reach the services that the build keys name, or ends the build if it couldn't. */
export const withPhoneNetwork: ConfigPlugin<BuildKeys> = (config, keys) => {
  let result = withInfoPlist(withPlainHosts(config, plainHosts(keys)), (mod) => {
    mod.modResults.NSLocalNetworkUsageDescription =
      'The app talks to your panel directly while you connect it to the internet.';
    return mod;
  });
  // Checked only while a native project is written: a browser's build reads the same manifest, but
  // needs no SERVICES_ORIGIN.
  for (const platform of ['android', 'ios'] as const) {
    result = withDangerousMod(result, [
      platform,
      (mod) => {
        requireServicesOrigin(keys);
        return mod;
      },
    ]);
  }
  return result;
};
