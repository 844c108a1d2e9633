import { buildAssets } from './buildAssets';
import { browserAtlasFormat } from './pageFormats';

/** Entry point of `npm run assets`, which builds the assets for the web page. */
const startTime = performance.now();
try {
  await buildAssets('dist/resources', browserAtlasFormat);
  console.log(`Assets built in ${((performance.now() - startTime) / 1000).toFixed(1)} s`);
} catch (error) {
  console.error((error as Error).message);
  // A misspelt name in a table causes such an error. The message doesn't say where the name is, but the compiler does.
  if ((error as Error).name !== 'Error') console.error('To find the mistake, run: npx tsc --noEmit');
  process.exitCode = 1;
}
