// Generates the Android and iOS projects and checks what a phone needs of them. It compiles nothing.
const assert = require('node:assert/strict');
const { spawnSync } = require('node:child_process');
const { generateKeyPairSync } = require('node:crypto');
const fs = require('node:fs');
const { tmpdir } = require('node:os');
const { join } = require('node:path');
const { after, before, describe, test } = require('node:test');
const { root } = require('./prepare');

/**
 * What `expo prebuild` reads from the app. A new file that the configuration depends on has to be
 * added here, or the copy lacks it.
 */
const SOURCES = ['app.config.ts', 'package.json', 'tsconfig.json', 'assets', 'environments'];

const MANIFEST = 'android/app/src/main/AndroidManifest.xml';
const RESOURCES = 'android/app/src/main/res';
const INFO = 'ios/Homeowner/Info.plist';
const ENTITLEMENTS = 'ios/Homeowner/Homeowner.entitlements';
const IMAGES = 'ios/Homeowner/Images.xcassets';

/** The update plugin then starts its client right after `super.onCreate()`, which is early enough. */
const HARMLESS_WARNING = 'SoLoader.init() not found';

/** A copy of the app in a temporary folder, since `expo prebuild` writes into the one it runs in. */
function copyOfApp() {
  const folder = fs.mkdtempSync(join(tmpdir(), 'native-projects-'));
  // Registered in the `describe` that calls this function, so the folder lasts until that group's
  // tests are done.
  after(() => fs.rmSync(folder, { recursive: true }));
  for (const name of SOURCES) fs.cpSync(join(root, name), join(folder, name), { recursive: true });
  // The packages are linked, not copied. A junction needs no special rights on Windows, and
  // deleting the folder removes the link but not its target.
  fs.symlinkSync(join(root, 'node_modules'), join(folder, 'node_modules'), 'junction');
  const path = (file) => join(folder, file);
  return {
    has: (file) => fs.existsSync(path(file)),
    size: (file) => fs.statSync(path(file)).size,
    read: (file) => fs.readFileSync(path(file), 'utf8'),
    write: (file, text) => fs.writeFileSync(path(file), text),
    // The caller's `env` is spread last, so its values win over the shell's and those set here.
    // `spawnSync` returns the exit status instead of throwing, which lets one test expect a
    // failure.
    prebuild: (env) =>
      spawnSync(process.execPath, [require.resolve('expo/bin/cli'), 'prebuild', '--no-install'], {
        cwd: folder,
        encoding: 'utf8',
        env: { ...process.env, CI: '1', EXPO_OFFLINE: '1', SERVICES_ORIGIN: '', ...env },
      }),
  };
}

function generate(app, env) {
  const { status, stdout, stderr } = app.prebuild(env);
  assert.equal(status, 0, stdout + stderr);
  // A plugin that can't make its change only prints a warning.
  const warnings = (stdout + stderr).match(/» (android|ios):.*/g) ?? [];
  // Comparing with an empty list, not a count, prints the unexpected warnings when this fails.
  assert.deepEqual(
    warnings.filter((line) => !line.includes(HARMLESS_WARNING)),
    [],
  );
}

/** The example's keys, and those of every outside service that changes the native projects. */
function writeCloudKeys(app) {
  // Only the public half is used, since the build just has to embed a key of the right form.
  const { publicKey } = generateKeyPairSync('rsa', { modulusLength: 2048 });
  const pem = publicKey.export({ type: 'spki', format: 'pem' });
  app.write('push.plist', '<plist version="1.0"><dict/></plist>');
  app.write('push.json', '{}');
  // The PEM text spans several lines, but a setting takes one. `JSON.stringify` quotes it and
  // writes its line breaks as `\n`.
  app.write(
    'environments/cloud.env',
    [
      app.read('environments/cloud.example.env'),
      'GOOGLE_SERVICES_IOS=./push.plist',
      'GOOGLE_SERVICES_ANDROID=./push.json',
      'DEEPLINK_HANDLE=https://example.app.link',
      'BRANCH_KEY=key_live_example',
      'SMARTCAR_CLIENT_ID=example',
      'CODEPUSH_SERVER_URL=https://updates.example.com',
      'CODEPUSH_KEY_IOS=example-ios',
      'CODEPUSH_KEY_ANDROID=example-android',
      `CODEPUSH_PUBLIC_KEY=${JSON.stringify(pem)}`,
    ].join('\n'),
  );
}

function plainHosts(app) {
  const rules = app.read(`${RESOURCES}/xml/network_security_config.xml`);
  assert.match(app.read(MANIFEST), /networkSecurityConfig="@xml\/network_security_config"/);
  return [...rules.matchAll(/>([^<>]+)<\/domain>/g)].map(([, host]) => host);
}

/**
 * Adds the tests that hold for any set of keys to the `describe` that calls it. They read files
 * only once they run, after `before` has generated the projects.
 */
function testEveryBuild(app) {
  test("Gradle knows the support chat's repository", () => {
    assert.match(app.read('android/gradle.properties'), /extraMavenRepos=.*zendesk\.jfrog\.io/);
  });

  test('Android has our icon, adaptive and in one colour, and our splash screen', () => {
    const icon = app.read(`${RESOURCES}/mipmap-anydpi-v26/ic_launcher.xml`);
    for (const layer of ['foreground', 'monochrome']) {
      assert.match(icon, new RegExp(`<${layer} .*@mipmap/ic_launcher_${layer}`));
      assert.ok(app.has(`${RESOURCES}/mipmap-xxxhdpi/ic_launcher_${layer}.webp`));
    }
    assert.match(app.read(`${RESOURCES}/values/colors.xml`), /splashscreen_background">#0A0A0A/);
    assert.match(app.read(`${RESOURCES}/values/styles.xml`), /AnimatedIcon">@drawable\/splash/);
  });

  test('iOS has our icon and our splash screen', () => {
    // Xcode's catalogue names the icon file, so the name is looked up and not assumed.
    const [{ filename }] = JSON.parse(
      app.read(`${IMAGES}/AppIcon.appiconset/Contents.json`),
    ).images;
    // Without an icon of ours, the project gets a blank one of a few kilobytes.
    assert.ok(app.size(`${IMAGES}/AppIcon.appiconset/${filename}`) > 50_000);
    assert.ok(app.has(`${IMAGES}/SplashScreenLogo.imageset/image@3x.png`));
  });
}

describe("with the simulator's keys", () => {
  // The copy is made while the tests are being registered, but the slow generation waits for
  // `before`.
  const app = copyOfApp();
  before(() =>
    generate(app, { APP_ENVIRONMENT: 'simulator', SERVICES_ORIGIN: 'http://10.0.2.2:8080' }),
  );

  testEveryBuild(app);

  test('a release for Android may speak plain HTTP to the simulated home alone', () => {
    // The one host is that of SERVICES_ORIGIN above, without its scheme and port.
    assert.deepEqual(plainHosts(app), ['10.0.2.2']);
  });

  test('iOS asks for no entitlement, so any account can sign it', () => {
    assert.doesNotMatch(app.read(ENTITLEMENTS), /<key>/);
  });
});

describe('with the keys of a cloud', () => {
  const app = copyOfApp();
  // The keys come first, because prebuild reads the environment file and the push files it points
  // to.
  before(() => {
    writeCloudKeys(app);
    generate(app, { APP_ENVIRONMENT: 'cloud' });
  });

  testEveryBuild(app);

  test('push messages arrive', () => {
    assert.match(app.read(ENTITLEMENTS), /<key>aps-environment</);
    assert.match(
      app.read(INFO),
      /UIBackgroundModes<\/key>\s*<array>\s*<string>remote-notification/,
    );
    assert.match(app.read('ios/Homeowner/AppDelegate.swift'), /FirebaseApp\.configure\(\)/);
    assert.ok(app.has('android/app/google-services.json'));
    assert.match(app.read(MANIFEST), /@drawable\/notification_icon/);
    assert.ok(app.has(`${RESOURCES}/drawable-xxxhdpi/notification_icon.png`));
  });

  // The handle in the keys names only the first host. The alternate one has to be derived from it
  // by the build.
  for (const host of ['example.app.link', 'example-alternate.app.link']) {
    test(`links to ${host} open the app`, () => {
      assert.ok(app.read(ENTITLEMENTS).includes(`<string>applinks:${host}</string>`));
      // The `s` flag lets a filter span lines, and the lazy `.*?` ends each match at its own
      // closing tag.
      const filters = app.read(MANIFEST).match(/<intent-filter.*?<\/intent-filter>/gs);
      // If no filter names the host, the empty text makes the checks below fail with a readable
      // message instead of a TypeError.
      const filter = filters.find((text) => text.includes(`android:host="${host}"`)) ?? '';
      // All three must stand in the same filter as the host, since Android judges a link by one
      // filter at a time.
      for (const part of [/autoVerify="true"/, /scheme="https"/, /BROWSABLE/]) {
        assert.match(filter, part);
      }
    });
  }

  test('both start from an update, if it is signed', () => {
    const android = app.read('android/app/src/main/java/io/wexo/homeowner/MainApplication.kt');
    assert.match(android, /CodePush\.getJSBundleFile\(\)/);
    assert.match(app.read('ios/Homeowner/AppDelegate.swift'), /CodePush\.bundleURL\(\)/);
    assert.match(app.read(`${RESOURCES}/values/strings.xml`), /CodePushPublicKey.*BEGIN PUBLIC/);
    assert.match(app.read(INFO), /CodePushPublicKey<\/key>\s*<string>-+BEGIN PUBLIC/);
  });

  test("the panel's access point can be reached, and nothing else without TLS", () => {
    assert.deepEqual(plainHosts(app), ['192.168.4.1']);
    assert.match(app.read(INFO), /NSAllowsLocalNetworking<\/key>\s*<true/);
    assert.match(app.read(INFO), /NSLocalNetworkUsageDescription/);
  });
});

describe("with the simulator's keys and no SERVICES_ORIGIN", () => {
  const app = copyOfApp();

  test('the build ends with a line that says so', () => {
    // Calls `prebuild` directly, because `generate` would insist on status 0.
    const { status, stderr } = app.prebuild({ APP_ENVIRONMENT: 'simulator' });
    assert.equal(status, 1);
    // The pattern is tied to the end of the output, so a stack trace after the message would fail
    // it.
    assert.match(stderr, /a phone build needs SERVICES_ORIGIN[^\n]*\n$/);
  });
});

test("the support chat's podspec asks for no pod that React Native has dropped", () => {
  const name = 'react-native-zendesk-messaging';
  // Reads the installed package, so an update or a lost patch shows up here without running
  // CocoaPods.
  const podspec = fs.readFileSync(join(root, 'node_modules', name, `${name}.podspec`), 'utf8');
  assert.doesNotMatch(podspec, /RCT-Folly|React-Codegen/);
});
