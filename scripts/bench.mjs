// npm run bench [-- NAME]: how fast the app is on this machine. Runs the subjects in bench/ whose file matches NAME.
import { readdirSync } from 'node:fs';
import { formatTable } from './bench/lib/table.mjs';
import { ensureInstalled, ensureScanIndex, ensureWebBuild } from './lib/project.mjs';

const pattern = new RegExp(process.argv.slice(2).join('|'));
const subjects = readdirSync(new URL('bench', import.meta.url)).filter((file) => file.endsWith('.mjs'));
const chosen = subjects.filter((file) => pattern.test(file)).toSorted();
if (chosen.length === 0) {
  console.error(`No subject matches. There are: ${subjects.join(', ')}`);
  process.exit(1);
}

await ensureInstalled();
await Promise.all([ensureWebBuild(), ensureScanIndex()]);
// It needs the packages, which may only just have been installed.
const { Bench } = await import('./bench/lib/Bench.mjs');

const sections = [];
for (const file of chosen) {
  const { title, measure } = await import(`./bench/${file}`);
  console.log(`Measuring: ${title} ...`);
  const bench = new Bench();
  try {
    sections.push({ title, rows: await measure(bench) });
  } catch (error) {
    console.error(error);
    sections.push({ title: `${title}: FAILED`, rows: [] });
    process.exitCode = 1;
  } finally {
    await bench.close();
  }
}
console.log(`\n${formatTable(sections)}`);
