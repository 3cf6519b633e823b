/*
 * Generates the Android project afresh and checks the result: its manifest against a list of
 * expectations, and the installed packages with native code against what autolinking finds. Each
 * expectation pairs a test of the manifest's text with the sentence to report when it fails, so a
 * new rule is one more entry. Permissions are worked out from the packages' manifests too, because
 * the generated one does not yet contain what the build will merge in.
 */
import { existsSync, readFileSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import { root, run } from './project.mjs';

const read = (...path) => readFileSync(join(root, ...path), 'utf8');

/** The packages that the app depends on and that bring native code for Android. */
function nativePackages() {
  // Development dependencies and packages that come with others are left out. The check thus
  // covers what package.json names directly under dependencies.
  const { dependencies } = JSON.parse(read('package.json'));
  return Object.keys(dependencies).filter((name) => {
    const folder = join(root, 'node_modules', name, 'android');
    // Matching the start of the name accepts build.gradle as well as build.gradle.kts.
    return existsSync(folder) && readdirSync(folder).some((file) => file.startsWith('build.gradle'));
  });
}

async function readAutolinking(command) {
  const args = [command, '--platform', 'android', '--json'];
  const { output } = await run('expo-modules-autolinking', args, { quiet: true });
  // Skips whatever the command prints before its JSON, which starts at the first brace.
  return JSON.parse(output.slice(output.indexOf('{')));
}

async function linkedPackages() {
  const expoModules = await readAutolinking('resolve');
  const reactNativeModules = await readAutolinking('react-native-config');
  // The two commands name packages differently: one lists modules with a packageName, the other
  // has the names as keys. A package counts as linked if either knows it.
  return new Set([
    ...expoModules.modules.map((module) => module.packageName),
    ...Object.keys(reactNativeModules.dependencies),
  ]);
}

const permissionTags = (manifest) => manifest.match(/<uses-permission[^>]*>/g) ?? [];
/**
 * Permissions outside android.permission, such as a vendor's own, give undefined and are dropped
 * later.
 */
const permissionName = (tag) => /android:name="android\.permission\.(\w+)"/.exec(tag)?.[1];

/** What the app asks for on a current Android. The build adds the packages' wishes, unless the app strikes them out. */
function requestedPermissions(manifest) {
  const packageManifests = nativePackages()
    .map((name) => join('node_modules', name, 'android/src/main/AndroidManifest.xml'))
    .filter((file) => existsSync(join(root, file)))
    .map((file) => read(file));
  // A tag marked for removal strikes the name out wherever it comes from. If the app removes
  // RECORD_AUDIO and a package asks for it, neither tag gets into the result.
  const struckOut = permissionTags(manifest)
    .filter((tag) => tag.includes('tools:node="remove"'))
    .map(permissionName);
  return [manifest, ...packageManifests]
    .flatMap(permissionTags)
    .filter((tag) => !tag.includes('android:maxSdkVersion'))
    .map(permissionName)
    .filter((name) => name !== undefined && !struckOut.includes(name));
}

const ALL_MEDIA = /^(READ_MEDIA_\w+|ACCESS_MEDIA_LOCATION|(READ|MANAGE)_EXTERNAL_STORAGE)$/;

/** The names by which the app asks for them. */
const LAUNCHER_ICONS = ['Dark', 'Light', 'Gold', 'Spring', 'Summer', 'Autumn', 'Winter'];

/** While an icon is chosen, its alias stands in for the app: it needs the picture, and must take the app's links. */
function hasLauncherIcon(manifest, name) {
  // The shortest match with the s flag takes one alias at a time, across line breaks. The closing
  // quote after the name keeps it from matching a longer name that merely begins the same.
  const alias = manifest
    .match(/<activity-alias.*?<\/activity-alias>/gs)
    ?.find((tag) => tag.includes(`.MainActivity${name}"`));
  // Without an alias there is no picture either, and the result below is falsy before the path is
  // looked at.
  const picture = /android:icon="@mipmap\/(\w+)"/.exec(alias ?? '')?.[1];
  return (
    alias?.includes('android:scheme="vellumtrove"') &&
    existsSync(join(root, `android/app/src/main/res/mipmap-anydpi-v26/${picture}.xml`))
  );
}

/** What the store build's manifest must say. */
const expectations = [
  {
    holds: (manifest) => manifest.includes('android:scheme="vellumtrove"'),
    problem: 'Links of the app do not open it.',
  },
  {
    holds: (manifest) => !/usesCleartextTraffic="true"|networkSecurityConfig/.test(manifest),
    problem: 'The store build may talk to services without encryption.',
  },
  {
    // Either is enough: backups are switched off, or extraction rules named after the secure store
    // are in place.
    holds: (manifest) => /allowBackup="false"|dataExtractionRules="@xml\/secure_store/.test(manifest),
    problem: 'Backups take the session along.',
  },
  {
    holds: (manifest) => manifest.includes('android:windowSoftInputMode="adjustResize"'),
    problem: 'The keyboard covers the field that it writes into.',
  },
  {
    holds: (manifest) => requestedPermissions(manifest).includes('CAMERA'),
    problem: 'The camera cannot be opened.',
  },
  {
    holds: (manifest) => !requestedPermissions(manifest).includes('RECORD_AUDIO'),
    problem: 'The app asks for the microphone.',
  },
  {
    // The picture and media permissions are matched by pattern, so READ_MEDIA_IMAGES and
    // READ_MEDIA_AUDIO are both caught.
    holds: (manifest) => !requestedPermissions(manifest).some((name) => ALL_MEDIA.test(name)),
    problem: "The app asks to read the phone's photos, videos or music.",
  },
  {
    holds: (manifest) =>
      requestedPermissions(manifest).includes('POST_NOTIFICATIONS') &&
      /default_notification_channel_id" android:value="default"/.test(manifest),
    problem: 'Notifications cannot be shown, or not on their channel.',
  },
  ...LAUNCHER_ICONS.map((name) => ({
    // One expectation per icon, so the report names the one that is missing.
    holds: (manifest) => hasLauncherIcon(manifest, name),
    problem: `The launcher icon "${name}" is missing, or does not open the app's links.`,
  })),
];

/** Generates the Android project and gives what is wrong with it: nothing when all is well. */
export async function checkAndroidProject() {
  // With --clean the android folder is made anew, so changes made there by hand are lost and don't
  // affect the result.
  const { code, output } = await run('expo', ['prebuild', '--platform', 'android', '--no-install', '--clean'], {
    quiet: true,
    env: { CI: '1' },
  });
  // Ends here, as without a generated project there is no manifest to read.
  if (code !== 0) return [`The Android project could not be generated:\n${output}`];
  const manifest = read('android/app/src/main/AndroidManifest.xml');
  const problems = expectations.filter(({ holds }) => !holds(manifest)).map(({ problem }) => problem);
  const linked = await linkedPackages();
  for (const name of nativePackages()) {
    // Such a package is installed, but its native part would be absent from the built app.
    if (!linked.has(name)) problems.push(`${name} has native code but is not linked.`);
  }
  return problems;
}
