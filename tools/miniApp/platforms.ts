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
  packageFolders: Record<string, string>;
}

type ConfigFiles = Record<string, object>;

const listSubpackages = ({ packageFolders }: GameInfo) =>
  Object.entries(packageFolders).map(([name, root]) => ({ name, root }));

const commonManifestFields = { deviceOrientation: 'portrait', showStatusBar: false, workers: 'workers' };

/**
 * Creates the project file for the platform's developer tool. The settings prevent the tool from converting the script,
 * which is already in its final form.
 */
const createProjectConfig = ({ id, name }: GameInfo) => ({
  appid: id,
  projectname: name,
  description: name,
  compileType: 'game',
  setting: { es6: false, enhance: false, minified: false, urlCheck: true },
});

interface MiniAppPlatform {
  /** Name of the platform's global object. */
  globalObjectName: string;
  /** Whether the build needs a package name, which identifies the game on the phone. */
  needsPackageName?: boolean;
  /** Returns the configuration files that the platform requires, by file name. */
  createConfigFiles(game: GameInfo): ConfigFiles;
}

/**
 * vivo and OPPO use the same package format, which several phone makers share. Each of them has its own tool for
 * signing the folder.
 */
const quickGamePlatform: MiniAppPlatform = {
  globalObjectName: 'qg',
  needsPackageName: true,
  createConfigFiles(game) {
    const [major = 1, minor = 0, patch = 0] = game.version.split('.').map(Number);
    return {
      'manifest.json': {
        package: game.packageName,
        name: game.name,
        icon: '/icon.png',
        versionName: game.version,
        // This number has to increase with each release.
        versionCode: major * 1_000_000 + minor * 1000 + patch,
        minPlatformVersion: 1000,
        // Version of the package format that vivo, OPPO and other phone makers share.
        allianceVersion: 1300,
        type: 'game',
        orientation: 'portrait',
        config: { logLevel: 'error' },
        subpackages: listSubpackages(game),
      },
    };
  },
};

/** Platforms that run the game as a script instead of a web page, by their names in `EPlatform`. */
export const miniAppPlatforms: Record<string, MiniAppPlatform | undefined> = {
  WECHAT_GAME: {
    globalObjectName: 'wx',
    createConfigFiles: (game) => ({
      // Without the high-performance mode, scripts run many times slower on iPhones. The mode also has to be enabled in
      // the platform's console.
      'game.json': { ...commonManifestFields, subpackages: listSubpackages(game), iOSHighPerformance: true },
      'project.config.json': createProjectConfig(game),
    }),
  },
  BYTE_DANCE: {
    globalObjectName: 'tt',
    createConfigFiles: (game) => ({
      'game.json': {
        ...commonManifestFields,
        subPackages: listSubpackages(game),
        enableIOSHighPerformanceMode: true,
      },
      'project.config.json': createProjectConfig(game),
    }),
  },
  KWAI_MICRO: {
    globalObjectName: 'ks',
    createConfigFiles: (game) => ({
      'game.json': { ...commonManifestFields, subpackages: listSubpackages(game) },
      'project.config.json': createProjectConfig(game),
    }),
  },
  BL_MICRO: {
    globalObjectName: 'bl',
    createConfigFiles: (game) => ({
      'game.json': {
        ...commonManifestFields,
        appId: game.id,
        version: game.version,
        subpackages: listSubpackages(game),
      },
    }),
  },
  VIVO_MICRO: quickGamePlatform,
  OPPP_MICRO: quickGamePlatform,
  ALIPAY_MICRO: {
    globalObjectName: 'my',
    createConfigFiles: (game) => ({
      'game.json': { ...commonManifestFields, subpackages: listSubpackages(game) },
    }),
  },
};
