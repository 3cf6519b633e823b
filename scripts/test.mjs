// npm test: every check of the project, from types to the generated Android project. Without arguments all stages
// run; `node scripts/test.mjs e2e startup` runs one, and what follows goes to its runner: names of test files, options.
import { readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { stripVTControlCharacters } from 'node:util';
import { checkAndroidProject } from './lib/android-project.mjs';
import { ensureInstalled, ensureScanIndex, ensureWebBuild, run, webDir } from './lib/project.mjs';

const [only, ...filters] = process.argv.slice(2);
const reportFile = join(tmpdir(), `vellumtrove-tests-${process.pid}.json`);

/** A stage without tests of its own counts as one. */
const single = async (command, args, options) => {
  const { code } = await run(command, args, options);
  return { passed: code === 0 ? 1 : 0, failed: code === 0 ? 0 : 1 };
};

/** Runs a test runner that writes a JSON report, and reads the counts from it. */
async function counted(command, args, readCounts, env) {
  rmSync(reportFile, { force: true });
  const { code } = await run(command, args, { env });
  let counts;
  try {
    counts = readCounts(JSON.parse(readFileSync(reportFile, 'utf8')));
  } catch {
    counts = { passed: 0, failed: 1 }; // it ended before it could report
  }
  return code !== 0 && counts.failed === 0 ? { ...counts, failed: 1 } : counts;
}

/** Told at the end: what needs one now and then hides a race, in the test or in the app. */
const secondTries = [];

const stages = {
  types: () => single('tsc', ['--noEmit']),
  lint: () => single('oxlint', ['--type-aware', '--deny-warnings']),
  format: () => single('oxfmt', ['--check']),
  unit: () =>
    counted('jest', ['--no-watchman', '--json', `--outputFile=${reportFile}`, ...filters], (report) => ({
      passed: report.numPassedTests,
      failed: report.numFailedTests + report.numRuntimeErrorTestSuites,
    })),
  service: async () => {
    const files = `service/**/*${filters[0] ?? ''}*.test.ts`;
    const { code, output } = await run('node', ['--import', 'tsx', '--test', files], { capture: true });
    const count = (word) => Number(new RegExp(`^(?:ℹ|#) ${word} (\\d+)`, 'm').exec(output)?.[1] ?? 0);
    return { passed: count('pass'), failed: Math.max(count('fail'), code === 0 ? 0 : 1) };
  },
  'web build': async () => {
    await ensureWebBuild();
    return { passed: 1, failed: 0 };
  },
  e2e: async () => {
    await Promise.all([ensureWebBuild(), ensureScanIndex()]);
    return counted(
      'playwright',
      ['test', '--config', 'e2e/playwright.config.mts', ...filters],
      (report) => {
        secondTries.push(...listSecondTries(report));
        return { passed: report.stats.expected + report.stats.flaky, failed: report.stats.unexpected };
      },
      { PLAYWRIGHT_JSON_OUTPUT_FILE: reportFile, WEB_DIR: webDir },
    );
  },
  'android bundle': () =>
    single('expo', ['export', '--platform', 'android', '--output-dir', 'dist-android'], { quiet: true }),
  'android project': async () => {
    const problems = await checkAndroidProject();
    for (const problem of problems) console.log(`  ${problem}`);
    return { passed: problems.length === 0 ? 1 : 0, failed: problems.length };
  },
};

/** The browser tests that passed at their second try, each with the error of its first. */
function listSecondTries({ suites = [], specs = [], file, title }, path = []) {
  const inner = title && title !== file ? [...path, title] : path;
  const own = specs.flatMap((spec) =>
    spec.tests
      .filter(({ status }) => status === 'flaky')
      .map(({ results }) => {
        const [error] = stripVTControlCharacters(results[0].error?.message ?? results[0].status).split('\n');
        return `${spec.file}: ${[...inner, spec.title].join(' › ')}\n    ${error}`;
      }),
  );
  return [...own, ...suites.flatMap((suite) => listSecondTries(suite, inner))];
}

const groups = { check: ['types', 'lint', 'format'], all: Object.keys(stages) };
const total = { passed: 0, failed: 0 };
const lines = [];

await ensureInstalled();
for (const stage of groups[only ?? 'all'] ?? [only]) {
  console.log(`\n── ${stage}`);
  const start = Date.now();
  let counts;
  try {
    counts = await stages[stage]();
  } catch (error) {
    console.log(error instanceof Error ? error.message : error);
    counts = { passed: 0, failed: 1 };
  }
  total.passed += counts.passed;
  total.failed += counts.failed;
  const seconds = ((Date.now() - start) / 1000).toFixed(1);
  lines.push(`${stage.padEnd(16)} ${counts.failed ? 'FAILED' : 'ok'.padEnd(6)} ${seconds.padStart(7)} s`);
}
rmSync(reportFile, { force: true });
console.log(`\n${lines.join('\n')}\n\n${total.passed} passed, ${total.failed} failed`);
if (secondTries.length > 0) console.log(`\nPassed at the second try:\n  ${secondTries.join('\n  ')}`);
process.exit(total.failed === 0 && total.passed > 0 ? 0 : 1);
