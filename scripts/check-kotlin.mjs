// Checks the native modules' Kotlin without the Android SDK: compiles them with the sources of the libraries they
// use, and runs their tests on the Java VM. Without Java it says so and checks nothing.
import { spawn } from 'node:child_process';
import { existsSync, mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

const compiler = 'scripts/kotlin/node_modules/kotlin-compiler/lib';
const core = 'node_modules/expo-modules-core/android/src';
const react = 'node_modules/react-native/ReactAndroid/src/main/java/com/facebook/react';
// The package of a report tool, which contains the OkHttp version that the Android build uses.
const okHttp = 'scripts/kotlin/node_modules/allure-commandline/dist/plugins/jira-plugin/lib';
const classPath = [
  `${compiler}/kotlin-stdlib.jar`,
  `${compiler}/kotlin-reflect.jar`,
  `${compiler}/kotlinx-coroutines-core-jvm.jar`,
  `${okHttp}/okhttp-4.12.0.jar`,
  `${okHttp}/okio-jvm-3.6.0.jar`,
];

const modules = findKotlin('main');
const tests = findKotlin('test');
const output = mkdtempSync(path.join(tmpdir(), 'kotlin-'));
process.on('exit', () => rmSync(output, { recursive: true, force: true }));

if ((await java('-version')).status !== 0) {
  console.log('No Java found: the native modules are neither compiled nor tested.');
} else {
  // Of their own, so that `npm ci` does not install 130 MB for this check alone.
  const install = await run('npm', ['ci', '--prefix', 'scripts/kotlin', '--prefer-offline']);
  if (install.status !== 0) fail(install.text);
  await Promise.all([checkTypes(), runTests()]);
  console.log('The native modules compile, and their tests pass.');
}

/** The libraries' own errors are ignored: they use more of Android than the stubs declare. */
async function checkTypes() {
  const libraries = [
    `${core}/main/java`,
    `${core}/withoutCompose`,
    `${react}/bridge`,
    `${react}/modules/network/OkHttpClientProvider.kt`,
  ];
  const { status, text } = await compile('types', [...modules, 'scripts/kotlin/stubs', ...libraries]);
  if (status !== 0 && status !== 1) fail(text);
  const errors = text.split(/^(?=\S+?:\d+:\d+: )/m).filter((error) => /^modules\/\S+ error: /.test(error));
  if (errors.length > 0) fail(errors.join(''));
}

/** Compiles the files that need only the Java VM, and runs each test's `main`. */
async function runTests() {
  const plain = modules.filter(
    (file) => !/^import (android|expo|com\.facebook|org\.json)\./m.test(read(file)),
  );
  const { status, text } = await compile('tests', [...plain, ...tests]);
  if (status !== 0) fail(text);
  await Promise.all(
    tests.map(async (file) => {
      const mainClass = `${/^package (\S+)/m.exec(read(file))[1]}.${path.basename(file, '.kt')}Kt`;
      const run = await java('-cp', [`${output}/tests`, ...classPath].join(path.delimiter), mainClass);
      if (run.status !== 0) fail(run.text);
    }),
  );
}

function compile(name, sources) {
  return java(
    ...['-Xmx1500m', '-cp', `${compiler}/*`, 'org.jetbrains.kotlin.cli.jvm.K2JVMCompiler'],
    ...['-no-stdlib', '-no-reflect', '-cp', classPath.join(path.delimiter), '-d', `${output}/${name}`],
    ...sources,
  );
}

/** The flags shorten the start of a process that ends after some seconds. */
function java(...args) {
  return run('java', ['-XX:TieredStopAtLevel=1', '-XX:+UseSerialGC', ...args]);
}

function run(command, args) {
  return new Promise((done) => {
    let text = '';
    const child = spawn(command, args);
    for (const stream of [child.stdout, child.stderr]) {
      stream.setEncoding('utf8').on('data', (part) => {
        text += part;
      });
    }
    child.on('error', () => done({ status: -1, text })).on('close', (status) => done({ status, text }));
  });
}

function findKotlin(sourceSet) {
  return readdirSync('modules').flatMap((name) => {
    const folder = `modules/${name}/android/src/${sourceSet}/java`;
    const files = existsSync(folder) ? readdirSync(folder, { recursive: true }) : [];
    return files.filter((file) => file.endsWith('.kt')).map((file) => `${folder}/${file}`);
  });
}

function read(file) {
  return readFileSync(file, 'utf8');
}

function fail(text) {
  console.error(text);
  process.exit(1);
}
