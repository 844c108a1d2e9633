/** What a package tells its host. */
interface PackageFacts {
  /** The game's id at the host. */
  id: string;
  /** The name that players read. */
  name: string;
  packageName: string;
  /** Three numbers. */
  version: string;
  /** The folders of the packages beside the main one, by the packages' names. */
  folders: Record<string, string>;
}

type Files = Record<string, object>;

const packages = ({ folders }: PackageFacts) =>
  Object.entries(folders).map(([name, root]) => ({ name, root }));

const common = { deviceOrientation: 'portrait', showStatusBar: false, workers: 'workers' };

/** The script is as it should be: the host's tool has nothing to convert. */
const project = ({ id, name }: PackageFacts) => ({
  appid: id,
  projectname: name,
  description: name,
  compileType: 'game',
  setting: { es6: false, enhance: false, minified: false, urlCheck: true },
});

interface MinigameHost {
  /** The name of its global object. */
  object: string;
  /** Phones know the game by the name of its package. */
  needsPackageName?: boolean;
  /** What it wants to know of a game, by the names of its files. */
  describe(facts: PackageFacts): Files;
}

/** Both take the phone makers' common form, and sign the folder with their own tool. */
const quickGame: MinigameHost = {
  object: 'qg',
  needsPackageName: true,
  describe(facts) {
    const [major = 1, minor = 0, patch = 0] = facts.version.split('.').map(Number);
    return {
      'manifest.json': {
        package: facts.packageName,
        name: facts.name,
        icon: '/icon.png',
        versionName: facts.version,
        // It has to grow with each release.
        versionCode: major * 1_000_000 + minor * 1000 + patch,
        minPlatformVersion: 1000,
        // Marks the common form.
        allianceVersion: 1300,
        type: 'game',
        orientation: 'portrait',
        config: { logLevel: 'error' },
        subpackages: packages(facts),
      },
    };
  },
};

/** The hosts without a page, by their names in `EPlatform`. */
export const minigameHosts: Record<string, MinigameHost | undefined> = {
  WECHAT_GAME: {
    object: 'wx',
    describe: (facts) => ({
      // Without the fast mode, scripts run many times slower on iPhones. It has to be allowed in the host's console, too.
      'game.json': { ...common, subpackages: packages(facts), iOSHighPerformance: true },
      'project.config.json': project(facts),
    }),
  },
  BYTE_DANCE: {
    object: 'tt',
    describe: (facts) => ({
      'game.json': { ...common, subPackages: packages(facts), enableIOSHighPerformanceMode: true },
      'project.config.json': project(facts),
    }),
  },
  KWAI_MICRO: {
    object: 'ks',
    describe: (facts) => ({
      'game.json': { ...common, subpackages: packages(facts) },
      'project.config.json': project(facts),
    }),
  },
  BL_MICRO: {
    object: 'bl',
    describe: (facts) => ({
      'game.json': { ...common, appId: facts.id, version: facts.version, subpackages: packages(facts) },
    }),
  },
  VIVO_MICRO: quickGame,
  OPPP_MICRO: quickGame,
  ALIPAY_MICRO: {
    object: 'my',
    describe: (facts) => ({ 'game.json': { ...common, subpackages: packages(facts) } }),
  },
};
