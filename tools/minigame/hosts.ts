/** Information about the game for the platform's configuration files. */
interface GameInfo {
  /** The game's id on the platform. */
  id: string;
  /** The name that players see. */
  name: string;
  packageName: string;
  /** Version number with three parts, such as 1.2.3. */
  version: string;
  /** Folders of all packages except the main one, by package name. */
  folders: Record<string, string>;
}

type ConfigFiles = Record<string, object>;

const listSubpackages = ({ folders }: GameInfo) =>
  Object.entries(folders).map(([name, root]) => ({ name, root }));

const common = { deviceOrientation: 'portrait', showStatusBar: false, workers: 'workers' };

/**
 * Creates the project file for the platform's developer tool. The settings prevent the tool from converting the script,
 * which is already in its final form.
 */
const createProjectFile = ({ id, name }: GameInfo) => ({
  appid: id,
  projectname: name,
  description: name,
  compileType: 'game',
  setting: { es6: false, enhance: false, minified: false, urlCheck: true },
});

interface MinigameHost {
  /** Name of the platform's global object. */
  object: string;
  /** Whether the build needs a package name, by which phones identify the game. */
  needsPackageName?: boolean;
  /** Returns the configuration files that the platform requires, by file name. */
  createConfigFiles(facts: GameInfo): ConfigFiles;
}

/**
 * The platforms of Vivo and OPPO use the same format, on which several phone makers have agreed. Each of them has its
 * own tool for signing the folder.
 */
const quickGame: MinigameHost = {
  object: 'qg',
  needsPackageName: true,
  createConfigFiles(facts) {
    const [major = 1, minor = 0, patch = 0] = facts.version.split('.').map(Number);
    return {
      'manifest.json': {
        package: facts.packageName,
        name: facts.name,
        icon: '/icon.png',
        versionName: facts.version,
        // This number has to increase with each release.
        versionCode: major * 1_000_000 + minor * 1000 + patch,
        minPlatformVersion: 1000,
        // Identifies the format that the phone makers have agreed on.
        allianceVersion: 1300,
        type: 'game',
        orientation: 'portrait',
        config: { logLevel: 'error' },
        subpackages: listSubpackages(facts),
      },
    };
  },
};

/** Platforms that run the game as a script instead of a web page, by their names in `EPlatform`. */
export const minigameHosts: Record<string, MinigameHost | undefined> = {
  WECHAT_GAME: {
    object: 'wx',
    createConfigFiles: (facts) => ({
      // Without the high-performance mode, scripts run many times slower on iPhones. The mode also has to be enabled in
      // the platform's console.
      'game.json': { ...common, subpackages: listSubpackages(facts), iOSHighPerformance: true },
      'project.config.json': createProjectFile(facts),
    }),
  },
  BYTE_DANCE: {
    object: 'tt',
    createConfigFiles: (facts) => ({
      'game.json': { ...common, subPackages: listSubpackages(facts), enableIOSHighPerformanceMode: true },
      'project.config.json': createProjectFile(facts),
    }),
  },
  KWAI_MICRO: {
    object: 'ks',
    createConfigFiles: (facts) => ({
      'game.json': { ...common, subpackages: listSubpackages(facts) },
      'project.config.json': createProjectFile(facts),
    }),
  },
  BL_MICRO: {
    object: 'bl',
    createConfigFiles: (facts) => ({
      'game.json': {
        ...common,
        appId: facts.id,
        version: facts.version,
        subpackages: listSubpackages(facts),
      },
    }),
  },
  VIVO_MICRO: quickGame,
  OPPP_MICRO: quickGame,
  ALIPAY_MICRO: {
    object: 'my',
    createConfigFiles: (facts) => ({ 'game.json': { ...common, subpackages: listSubpackages(facts) } }),
  },
};
