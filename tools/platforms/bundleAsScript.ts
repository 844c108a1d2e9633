import { build, type Rolldown } from 'vite';

/**
 * Bundles a file with all of its imports into a classic script. The script stores the file's exports in the global
 * variable `name`.
 */
export async function bundleAsScript(entry: string, name: string): Promise<string> {
  const built = await build({
    configFile: false,
    publicDir: false,
    logLevel: 'error',
    build: { write: false, minify: false, lib: { entry, formats: ['iife'], name } },
  });
  const [{ output }] = [built].flat() as Rolldown.RolldownOutput[];
  return output[0].code;
}
