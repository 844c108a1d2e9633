import { build, type Rolldown } from 'vite';

/** A script that puts `standIn` into a page, before whatever else runs there. */
export async function pageScript(): Promise<string> {
  const built = await build({
    configFile: false,
    logLevel: 'error',
    build: { write: false, lib: { entry: 'tools/hosts/page.ts', formats: ['iife'], name: 'hosts' } },
  });
  const [{ output }] = [built].flat() as Rolldown.RolldownOutput[];
  return `${output[0].code}\nhosts.noteSounds();\nglobalThis.standIn = hosts.standIn;`;
}
