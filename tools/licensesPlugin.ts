import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Plugin } from 'vite';

const PACKAGE_FOLDER_PATTERN = /[^\0]*\/node_modules\/(?:@[^/]+\/)?[^/]+/;
/**
 * A package can have several of these files. For example, the dictionary in opencc-js has a licence of its own. Vite's
 * option `build.license` only includes one file per package.
 */
const LICENSE_FILE_PATTERN = /licen[sc]e|notice|copying/i;

/** Adds the licences of all packages that a build contains, because every published copy has to include them. */
export const licensesPlugin: Plugin = {
  name: 'licenses',
  apply: 'build',
  generateBundle(_options, bundle) {
    const moduleIds = Object.values(bundle).flatMap((file) => (file.type === 'chunk' ? file.moduleIds : []));
    const packageFolders = new Set(moduleIds.flatMap((id) => PACKAGE_FOLDER_PATTERN.exec(id)?.[0] ?? []));
    const source = [...packageFolders].sort().map(readLicenses).join('\n\n');
    this.emitFile({ type: 'asset', name: 'licenses.txt', source });
  },
};

function readLicenses(packageFolder: string): string {
  const { name, version } = JSON.parse(readFileSync(join(packageFolder, 'package.json'), 'utf8'));
  const texts = readdirSync(packageFolder, { withFileTypes: true })
    .filter((entry) => entry.isFile() && LICENSE_FILE_PATTERN.test(entry.name))
    .map((entry) => readFileSync(join(packageFolder, entry.name), 'utf8').trim());
  return [`===== ${name} ${version} =====`, ...texts].join('\n\n');
}
