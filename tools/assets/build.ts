import { buildAssets } from './buildAssets';
import { webPages } from './pageFormats';

/** `npm run assets`: builds what the page loads. */
const started = performance.now();
try {
  await buildAssets('dist/resources', webPages);
  console.log(`Assets built in ${((performance.now() - started) / 1000).toFixed(1)} s`);
} catch (error) {
  console.error((error as Error).message);
  process.exitCode = 1;
}
