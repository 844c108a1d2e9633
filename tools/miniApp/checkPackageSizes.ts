import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { MAIN_PACKAGE_NAME } from './packages';

/** Maximum size of the main package on most platforms. */
const MAX_MAIN_PACKAGE_BYTES = 4_000_000;
/** Maximum size of all packages together on most platforms. */
const MAX_TOTAL_PACKAGE_BYTES = 20_000_000;

/**
 * Prints the sizes of all packages, and throws if they are too large for the platforms. `publishedPaths` lists the
 * files and folders of the build, because `outDir` can contain other files. `packageFolders` contains the folder of
 * each package except the main one, by package name.
 */
export function checkPackageSizes(
  outDir: string,
  publishedPaths: string[],
  packageFolders: Record<string, string>,
): void {
  const totalSize = publishedPaths.reduce((sum, name) => sum + getSizeInBytes(join(outDir, name)), 0);
  const packageSizes = Object.entries(packageFolders).map(
    ([name, folder]) => [name, getSizeInBytes(join(outDir, folder))] as const,
  );
  const mainSize = packageSizes.reduce((rest, [, size]) => rest - size, totalSize);

  printSize(MAIN_PACKAGE_NAME, mainSize, MAX_MAIN_PACKAGE_BYTES);
  for (const [name, size] of packageSizes) printSize(name, size);
  printSize('together', totalSize, MAX_TOTAL_PACKAGE_BYTES);
  if (mainSize > MAX_MAIN_PACKAGE_BYTES)
    throw new Error(
      'The main package is too large: move some of its assets to other packages in tools/miniApp/packages.ts',
    );
  if (totalSize > MAX_TOTAL_PACKAGE_BYTES) throw new Error('All packages together are too large');
}

function getSizeInBytes(path: string): number {
  const entry = statSync(path);
  if (!entry.isDirectory()) return entry.size;
  return readdirSync(path).reduce((sum, name) => sum + getSizeInBytes(join(path, name)), 0);
}

function printSize(name: string, size: number, limit?: number): void {
  const megabytes = (bytes: number) => (bytes / 1_000_000).toFixed(2);
  console.log(
    `  ${name.padEnd(12)}${megabytes(size).padStart(6)} MB${limit ? ` of ${megabytes(limit)}` : ''}`,
  );
}
