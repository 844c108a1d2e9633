/*
 * Reads the source files as text, turns their import statements into pairs of paths, and checks
 * these against rules about who may depend on whom. The lists are built once while the module
 * loads, and the tests only filter them. Two tests also search the code itself for built-in
 * functions. The tests expect empty arrays, so a failure lists the offending imports or files.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, normalize } from 'node:path';
import { expect, test } from 'vitest';
import { PREFAB_CODE_FOLDERS } from '../tools/assets/buildAssets';

/** Each folder may only import from itself and from the folders before it. */
const FOLDERS_IN_DEPENDENCY_ORDER = ['src/engine', 'src/game', 'assets', 'tools', 'tests'];
const IMPORT_ALIASES: [string, string][] = [
  ['#engine', 'src/engine'],
  ['#physics', 'src/engine/physics/index'],
  ['#game', 'src/game'],
  ['#kit', 'assets/prefabs/kit'],
  ['#prefab', 'src/engine/prefab'],
];
/** Screen code that browsers and mini-app platforms (such as WeChat) share. */
const SCREEN_FOLDER = 'src/engine/screen/';
/** Code for browsers and for mini-app platforms. These folders must not import from each other. */
const PLATFORM_FOLDERS = ['src/engine/browser/', 'src/engine/miniApp/'];
/**
 * Files and folders in `src/game/`. Each of them may only import from its own line and from earlier lines. Types may
 * also come from later lines, because they don't exist at runtime.
 */
const GAME_FOLDERS_IN_DEPENDENCY_ORDER = [
  ['CallID', 'GameSeting', 'ListenID', 'NotifyID', 'StorageID', 'nodeFields', 'terms'],
  ['language', 'fsm'],
  ['framework', 'transition'],
  ['util'],
  ['config', 'adapter'],
  ['manager', 'save', 'sdk', 'vo'],
  ['component'],
  ['module'],
  ['launch'],
];
/**
 * Features, which are the folders in `src/game/module/`. A feature may only import from itself and from features in
 * earlier lines. Features that aren't listed here come last.
 */
const FEATURE_LAYERS = [
  ['pool', 'setting', 'badge', 'event'],
  ['alert', 'loading'],
  ['fight'],
  ['lobby', 'item', 'ad'],
  ['moreGames', 'task'],
  ['miniGames'],
  ['ModeBackpackHero', 'ModeChains', 'duels'],
];
/** Entry points of the fight and of the alerts, which every feature may import. */
const SHARED_MODULE_PATHS = ['src/game/module/fight/Game', 'src/game/module/alert/AlertManager'];

interface ImportStatement {
  from: string;
  /** Path of a file in the project, or the name of a package. */
  to: string;
  /**
   * False for a statement that mixes types and values, such as `import { type A, b } from`,
   * because only its `from` is matched.
   */
  isTypeOnly: boolean;
}

/**
 * Finds type-only statements, which may span several lines, any other `from`, `import()` with or
 * without `typeof`, and imports without bindings at the start of a line. The first group has to
 * keep the word `type`, because `isTypeOnly` is read from it. Only names in single quotes are
 * seen.
 */
const IMPORT_PATTERN = /((?:import|export) type [^;']*from|from|(?:typeof )?import\(|^import) ?'([^']+)'/gm;

const sourceFilePaths = FOLDERS_IN_DEPENDENCY_ORDER.flatMap((folder) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((name) => /\.tsx?$/.test(name))
    .map((name) => join(folder, name).replaceAll('\\', '/')),
);
const sourceCodeByFile = new Map(sourceFilePaths.map((file) => [file, readFileSync(file, 'utf8')]));

const imports: ImportStatement[] = sourceFilePaths.flatMap((from) =>
  [...sourceCodeByFile.get(from)!.matchAll(IMPORT_PATTERN)].map(([, importKeyword, name]) => ({
    from,
    to: resolveImport(from, name),
    isTypeOnly: importKeyword.includes('type'),
  })),
);

/**
 * Has to stay a function declaration, because `imports` calls it further up while the module
 * loads. A `const` would not be initialized yet.
 */
function resolveImport(from: string, name: string): string {
  if (name.startsWith('.')) return normalize(join(dirname(from), name)).replaceAll('\\', '/');
  // The slash is part of the test, so an alias doesn't fit a longer name that merely begins with
  // it. `#game/ListenID` becomes `src/game/ListenID`, while `vitest` finds no alias and is
  // returned as it is.
  const [alias, folder] =
    IMPORT_ALIASES.find(([start]) => name === start || name.startsWith(`${start}/`)) ?? [];
  return alias ? folder + name.slice(alias.length) : name;
}

/**
 * Packages get -1 and so rank before every folder, which lets any folder import them.
 */
const getFolderDependencyRank = (path: string): number =>
  FOLDERS_IN_DEPENDENCY_ORDER.findIndex((folder) => path === folder || path.startsWith(`${folder}/`));
/**
 * Stops at a dot, so that the file `src/game/ListenID.ts` and the import `src/game/ListenID` both
 * give `ListenID`.
 */
const getGameSubfolder = (path: string): string | undefined => /^src\/game\/([^/.]+)/.exec(path)?.[1];
const getFeatureFolder = (path: string): string | undefined => /^src\/game\/module\/([^/]+)/.exec(path)?.[1];
const findForbiddenImports = (rule: (line: ImportStatement) => boolean): string[] =>
  imports.filter(rule).map(({ from, to }) => `${from} imports ${to}`);

test('the engine, the game, the assets and the tools only import from folders that come before them', () => {
  expect(
    findForbiddenImports(({ from, to }) => getFolderDependencyRank(to) > getFolderDependencyRank(from)),
  ).toEqual([]);
});

test('each folder of the game only imports from folders that come before it', () => {
  // A folder missing from the list gets -1: any folder may import it, but apart from types and the
  // shared paths it may import no listed one.
  const line = (name: string) => GAME_FOLDERS_IN_DEPENDENCY_ORDER.findIndex((names) => names.includes(name));
  const isForbidden = ({ from, to, isTypeOnly }: ImportStatement) => {
    const [ownFolder, importedFolder] = [getGameSubfolder(from), getGameSubfolder(to)];
    return (
      !isTypeOnly &&
      ownFolder !== undefined &&
      importedFolder !== undefined &&
      !SHARED_MODULE_PATHS.includes(to) &&
      line(importedFolder) > line(ownFolder)
    );
  };
  expect(findForbiddenImports(isForbidden)).toEqual([]);
});

test('imports spell file names with the right upper and lower case', () => {
  const names = new Set(sourceFilePaths.map((file) => file.replace(/\.tsx?$/, '').toLowerCase()));
  // Some file systems ignore case, so such an import works on one computer and fails on another.
  // It is reported when a file matches in lower case but none has the exact spelling.
  const hasWrongCase = ({ to }: ImportStatement) =>
    names.has(to.toLowerCase()) && !sourceCodeByFile.has(`${to}.ts`) && !sourceCodeByFile.has(`${to}.tsx`);
  expect(findForbiddenImports(hasWrongCase)).toEqual([]);
});

test('features only import from earlier features, and use events, services or view paths for all others', () => {
  const line = (name: string) => {
    const found = FEATURE_LAYERS.findIndex((names) => names.includes(name));
    // Unlisted features get 7, one more than the last index. With `>=` below, two of them can't
    // import each other, and neither can two features in the same line.
    return found < 0 ? FEATURE_LAYERS.length : found;
  };
  const isForeign = ({ from, to }: ImportStatement) => {
    const [ownFolder, importedFolder] = [getFeatureFolder(from), getFeatureFolder(to)];
    return (
      ownFolder !== undefined &&
      importedFolder !== undefined &&
      ownFolder !== importedFolder &&
      !SHARED_MODULE_PATHS.includes(to) &&
      line(importedFolder) >= line(ownFolder)
    );
  };
  expect(findForbiddenImports(isForeign)).toEqual([]);
});

test('only modes that use rigid bodies import the physics engine', () => {
  // `Mode` is only a beginning and covers every feature folder whose name starts with it.
  const mayUse = /^(src\/engine\/physics|src\/game\/module\/(Mode|duels)|assets|tools|tests)/;
  expect(
    findForbiddenImports(
      ({ from, to, isTypeOnly }) => !isTypeOnly && to.startsWith('src/engine/physics') && !mayUse.test(from),
    ),
  ).toEqual([]);
});

test('only the code for the screen, browsers and mini-app platforms uses the web page, the GPU, sound and the network', () => {
  const isIn = (path: string, folders: string[]) => folders.some((folder) => path.startsWith(folder));
  const isOutside = (file: string) =>
    getFolderDependencyRank(file) < 2 && !isIn(file, [SCREEN_FOLDER, ...PLATFORM_FOLDERS]);
  const isInside = (path: string) => path === 'pixi.js' || isIn(path, [SCREEN_FOLDER, ...PLATFORM_FOLDERS]);
  expect(findForbiddenImports(({ from, to }) => isOutside(from) && isInside(to))).toEqual([]);
  // For the screen folder both platform folders are foreign, for a platform folder only the other
  // one.
  const isForeign = (folder: string) => (path: string) =>
    isIn(path, PLATFORM_FOLDERS) && !path.startsWith(folder);
  for (const folder of [SCREEN_FOLDER, ...PLATFORM_FOLDERS])
    expect(findForbiddenImports(({ from, to }) => from.startsWith(folder) && isForeign(folder)(to))).toEqual(
      [],
    );

  // The lookbehinds skip members of other objects, such as `frame.document.x` or `cache.fetch(`.
  const pageNames =
    /(?<![\w.'"])(document|navigator|localStorage)\.\w|(?<![\w.])(fetch|XMLHttpRequest|AudioContext|WebSocket)\(/;
  const withoutComments = (text: string) => text.replace(/\/\*[\s\S]*?\*\/|\/\/.*/g, '');
  expect(
    sourceFilePaths.filter(
      (file) => isOutside(file) && pageNames.test(withoutComments(sourceCodeByFile.get(file)!)),
    ),
  ).toEqual([]);
});

test('the game gets random numbers and the time from the platform, so that fights can be repeated', () => {
  // Comments aren't stripped here, so mentioning one of these calls with its bracket in a comment
  // fails the test too.
  const usesBuiltInFunctions = (file: string) =>
    /Math\.random\(|Date\.now\(/.test(sourceCodeByFile.get(file)!);
  expect(
    sourceFilePaths.filter((file) => file.startsWith('src/game/') && usesBuiltInFunctions(file)),
  ).toEqual([]);
});

test('prefabs only import from folders whose changes make the build compile them again', () => {
  // The list comes from the build itself, so this check follows when its folders change.
  const isInFolder = (path: string) => PREFAB_CODE_FOLDERS.some((folder) => path.startsWith(`${folder}/`));
  expect(
    findForbiddenImports(
      ({ from, to }) =>
        /^assets\/(prefabs|scenes)\//.test(from) && to.startsWith('assets/') && !isInFolder(to),
    ),
  ).toEqual([]);
});
