import { countByKind } from '../tables/openUses';
import { buildAssets } from './buildAssets';
import { webPages } from './pageFormats';

/** `npm run assets`: builds what the page loads. */
const started = performance.now();
try {
  const open = await buildAssets('dist/resources', webPages);
  if (process.argv.includes('--open')) {
    for (const { kind, name, where } of open) console.log(`${kind} ${name} (${where})`);
  }
  const seconds = ((performance.now() - started) / 1000).toFixed(1);
  const missing =
    open.length > 0 ? `; named but not there yet: ${countByKind(open)} (--open lists them)` : '';
  console.log(`Assets built in ${seconds} s${missing}`);
} catch (error) {
  console.error((error as Error).message);
  process.exitCode = 1;
}
