import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, normalize } from 'node:path';
import { expect, test } from 'vitest';

/** Each folder may import from itself and from those before it. */
const ORDER = ['src/engine', 'src/game', 'assets', 'tools', 'tests'];
const ALIASES: [string, string][] = [
  ['#engine', 'src/engine'],
  ['#physics', 'src/engine/physics/index'],
  ['#game', 'src/game'],
  ['#kit', 'assets/prefabs/kit'],
  ['#prefab', 'src/engine/prefab'],
];
/** The screen is drawn in both surroundings, which don't know each other. */
const SCREEN = 'src/engine/screen/';
const SURROUNDINGS = ['src/engine/browser/', 'src/engine/minigame/'];
/**
 * Within the game each folder, or file beside them, may import from its own line and from those before it. Types may
 * look ahead: they are gone when the game runs.
 */
const FOLDERS = [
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
/** Each feature may import from itself and from those in the lines before its own; one that isn't named stands last. */
const FEATURES = [
  ['pool', 'setting', 'badge', 'event'],
  ['alert', 'loading'],
  ['fight'],
  ['ModeBackpackHero', 'item', 'ad'],
  ['moreGames', 'task'],
  ['smallModes'],
  ['ModeChains', 'duels'],
];
/** The doors of the fight and of the alerts are open to all. */
const DOORS = ['src/game/module/fight/Game', 'src/game/module/alert/AlertManager'];

interface Import {
  from: string;
  /** A file of the project, or the name of a package. */
  to: string;
  isType: boolean;
}

const IMPORT = /((?:import|export) type [^;']*from|from|(?:typeof )?import\(|^import) ?'([^']+)'/gm;

const files = ORDER.flatMap((folder) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((name) => /\.tsx?$/.test(name))
    .map((name) => join(folder, name).replaceAll('\\', '/')),
);
const code = new Map(files.map((file) => [file, readFileSync(file, 'utf8')]));

const imports: Import[] = files.flatMap((from) =>
  [...code.get(from)!.matchAll(IMPORT)].map(([, how, name]) => ({
    from,
    to: resolve(from, name),
    isType: how.includes('type'),
  })),
);

function resolve(from: string, name: string): string {
  if (name.startsWith('.')) return normalize(join(dirname(from), name)).replaceAll('\\', '/');
  const [alias, folder] = ALIASES.find(([start]) => name === start || name.startsWith(`${start}/`)) ?? [];
  return alias ? folder + name.slice(alias.length) : name;
}

const rank = (path: string): number =>
  ORDER.findIndex((folder) => path === folder || path.startsWith(`${folder}/`));
const folder = (path: string): string | undefined => /^src\/game\/([^/.]+)/.exec(path)?.[1];
const feature = (path: string): string | undefined => /^src\/game\/module\/([^/]+)/.exec(path)?.[1];
const broken = (rule: (line: Import) => boolean): string[] =>
  imports.filter(rule).map(({ from, to }) => `${from} imports ${to}`);

test('engine, game, assets, tools: each knows only what comes before it', () => {
  expect(broken(({ from, to }) => rank(to) > rank(from))).toEqual([]);
});

test('the folders of the game: each needs only what comes before it', () => {
  const line = (name: string) => FOLDERS.findIndex((names) => names.includes(name));
  const looksAhead = ({ from, to, isType }: Import) => {
    const [own, other] = [folder(from), folder(to)];
    return (
      !isType && own !== undefined && other !== undefined && !DOORS.includes(to) && line(other) > line(own)
    );
  };
  expect(broken(looksAhead)).toEqual([]);
});

test('an import means the same file where capitals don’t count: most laptops are like that', () => {
  const names = new Set(files.map((file) => file.replace(/\.tsx?$/, '').toLowerCase()));
  const isOther = ({ to }: Import) =>
    names.has(to.toLowerCase()) && !code.has(`${to}.ts`) && !code.has(`${to}.tsx`);
  expect(broken(isOther)).toEqual([]);
});

test('features meet through the event bus, the service hub and paths', () => {
  const line = (name: string) => {
    const found = FEATURES.findIndex((names) => names.includes(name));
    return found < 0 ? FEATURES.length : found;
  };
  const isForeign = ({ from, to }: Import) => {
    const [own, other] = [feature(from), feature(to)];
    return (
      own !== undefined &&
      other !== undefined &&
      own !== other &&
      !DOORS.includes(to) &&
      line(other) >= line(own)
    );
  };
  expect(broken(isForeign)).toEqual([]);
});

test('rigid bodies load with the modes that use them', () => {
  const mayUse = /^(src\/engine\/physics|src\/game\/module\/(Mode|duels)|assets|tools|tests)/;
  expect(
    broken(({ from, to, isType }) => !isType && to.startsWith('src/engine/physics') && !mayUse.test(from)),
  ).toEqual([]);
});

test('only the screen and what surrounds it touch the page, the GPU, sound and the network', () => {
  const isIn = (path: string, folders: string[]) => folders.some((folder) => path.startsWith(folder));
  const isOutside = (file: string) => rank(file) < 2 && !isIn(file, [SCREEN, ...SURROUNDINGS]);
  const isInside = (path: string) => path === 'pixi.js' || isIn(path, [SCREEN, ...SURROUNDINGS]);
  expect(broken(({ from, to }) => isOutside(from) && isInside(to))).toEqual([]);
  const isForeign = (folder: string) => (path: string) =>
    isIn(path, SURROUNDINGS) && !path.startsWith(folder);
  for (const folder of [SCREEN, ...SURROUNDINGS])
    expect(broken(({ from, to }) => from.startsWith(folder) && isForeign(folder)(to))).toEqual([]);

  const pageNames =
    /(?<![\w.'"])(document|navigator|localStorage)\.\w|(?<![\w.])(fetch|XMLHttpRequest|AudioContext|WebSocket)\(/;
  const withoutComments = (text: string) => text.replace(/\/\*[\s\S]*?\*\/|\/\/.*/g, '');
  expect(files.filter((file) => isOutside(file) && pageNames.test(withoutComments(code.get(file)!)))).toEqual(
    [],
  );
});
