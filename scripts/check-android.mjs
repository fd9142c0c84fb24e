// Checks, without the Android SDK, that every native library is linked and that the application asks for
// exactly the permissions and queries listed here. Manifests of Maven dependencies are not read.
import assert from 'node:assert/strict';
import { execFileSync } from 'node:child_process';
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import configPlugins from 'expo/config-plugins.js';

const PERMISSIONS = [
  'INTERNET',
  'ACCESS_NETWORK_STATE',
  'VIBRATE', // a new platform order
  'ACCESS_COARSE_LOCATION', // the device's position
  'ACCESS_FINE_LOCATION',
];

/**
 * Taken from the adapter's source, so an action added there is expected here at once. If none is
 * found, match gives null and spreading it below throws.
 */
const paymentActions = read('src/core/native/pavoPlatformAdapter.ts').match(/pavopay\.intent\.action[\w.]+/g);
const QUERIES = [
  ...paymentActions,
  'android.intent.action.VIEW https',
  'android.intent.action.VIEW tel',
  'android.intent.action.OPEN_DOCUMENT',
  'android.intent.action.SEND',
  // Unused, but declared by the file system, image picker and web view libraries. A query grants no access.
  'android.intent.action.OPEN_DOCUMENT_TREE',
  'android.media.action.IMAGE_CAPTURE',
  'android.media.action.ACTION_VIDEO_CAPTURE',
  'org.chromium.intent.action.PAY',
  'org.chromium.intent.action.IS_READY_TO_PAY',
  'org.chromium.intent.action.UPDATE_PAYMENT_DETAILS',
];

const linked = findLinkedProjects();
/**
 * A dependency counts as native when it has a Gradle build file in its android folder. Every entry
 * in modules counts too, and its folder name must equal the linked package name.
 */
const nativeLibraries = [
  ...Object.keys(JSON.parse(read('package.json')).dependencies).filter((name) =>
    ['build.gradle', 'build.gradle.kts'].some((file) => existsSync(`node_modules/${name}/android/${file}`)),
  ),
  ...readdirSync('modules'),
];
const unlinked = nativeLibraries.filter((library) => !linked.some(({ name }) => name === library));
assert.deepEqual(unlinked, [], 'Native libraries are not linked');

const manifests = await readManifests(linked);
const declared = manifests.flatMap((manifest) => manifest['uses-permission'] ?? []);
/**
 * A removal marker in one manifest cancels that permission in all of them, as it does when Android
 * merges manifests.
 */
const removed = declared.filter(({ $ }) => $['tools:node'] === 'remove').map(nameOf);
const permissions = declared.map(nameOf).filter((name) => !removed.includes(name));
assertSame(
  permissions,
  PERMISSIONS.map((name) => `android.permission.${name}`),
);

/**
 * Turns each intent into one string, such as "android.intent.action.VIEW tel", or the action alone
 * if it has no scheme. Only the first action and first data entry are read.
 */
const queries = manifests
  .flatMap((manifest) => manifest.queries ?? [])
  .flatMap(({ intent = [] }) => intent)
  .map(({ action, data }) => `${nameOf(action[0])} ${data?.[0].$['android:scheme'] ?? ''}`.trim());
assertSame(queries, QUERIES);
console.log('Android libraries, permissions and queries are as expected.');

function findLinkedProjects() {
  const autolinking = (command) => runJson('expo-modules-autolinking', command, '--platform', 'android');
  // Expo modules and plain React Native libraries are resolved by separate commands, so both lists
  // are needed to tell whether a library is linked.
  return [
    ...autolinking('resolve').modules.flatMap(({ packageName, projects }) =>
      projects.map(({ sourceDir }) => ({ name: packageName, sourceDir })),
    ),
    ...Object.values(autolinking('react-native-config').dependencies)
      .filter(({ platforms }) => platforms.android)
      .map(({ name, platforms }) => ({ name, sourceDir: platforms.android.sourceDir })),
  ];
}

/** The manifest that the config plugins produce, followed by those of the libraries. */
async function readManifests(projects) {
  const application = runJson('expo', 'config', '--type', 'introspect')._internal.modResults.android.manifest;
  // A library may have no manifest at this path; it is then skipped and adds nothing.
  const libraries = projects
    .map(({ sourceDir }) => `${sourceDir}/src/main/AndroidManifest.xml`)
    .filter(existsSync)
    .map((path) => configPlugins.XML.parseXMLAsync(read(path)));
  return [application, ...(await Promise.all(libraries))].map(({ manifest }) => manifest);
}

/**
 * Order and repeats don't matter, since several libraries may declare the same entry. An extra
 * entry fails just like a missing one.
 */
function assertSame(actual, expected) {
  assert.deepEqual([...new Set(actual)].sort(), [...new Set(expected)].sort());
}

function runJson(...command) {
  return JSON.parse(execFileSync('npx', [...command, '--json'], { encoding: 'utf8' }));
}

function nameOf({ $ }) {
  return $['android:name'];
}

function read(path) {
  return readFileSync(path, 'utf8');
}
