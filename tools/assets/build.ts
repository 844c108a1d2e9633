import { buildAssets } from './buildAssets';
import { webPageFormat } from './pageFormats';

/** `npm run assets`: builds the assets that the page loads. */
const startTime = performance.now();
try {
  await buildAssets('dist/resources', webPageFormat);
  console.log(`Assets built in ${((performance.now() - startTime) / 1000).toFixed(1)} s`);
} catch (error) {
  console.error((error as Error).message);
  process.exitCode = 1;
}
