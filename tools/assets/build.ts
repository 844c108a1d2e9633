import { buildAssets } from './buildAssets';
import { browserAtlasFormat } from './pageFormats';

/** Entry point of `npm run assets`, which builds the assets for the web page. */
const startTime = performance.now();
try {
  await buildAssets('dist/resources', browserAtlasFormat);
  console.log(`Assets built in ${((performance.now() - startTime) / 1000).toFixed(1)} s`);
} catch (error) {
  console.error((error as Error).message);
  process.exitCode = 1;
}
