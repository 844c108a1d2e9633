import { log, platform } from '#engine';
import { CallID } from '#game/CallID';
import { gameManager } from '#game/framework/mvc/gameManager';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { DESKTOP_LAUNCH_SCENE_ID, SIDEBAR_LAUNCH_SCENE_ID } from '#game/sdk/launchScenes';
import { GameUtil } from '#game/util/GameUtil';
import { type AdResultCallback, BaseSdk } from '../BaseSdk';
import { VideoIdList } from '../config/SdkConfig';
import { EPlatform } from '../EPlatform';
import { createLobbyActionQueue, queueViewOnce } from './common/lobbyViews';
import {
  type AddListener,
  type AsyncFunction,
  getErrorMessageOrCode,
  PlatformApi,
} from './common/PlatformApi';
import {
  askToInstallUpdates,
  keepScreenOn,
  type PlatformAudioApi,
  type PlatformScreenApi,
  type PlatformUpdateApi,
  pauseMusicOnInterruptions,
} from './common/platformServices';
import { type RewardedAd, RewardedAds } from './common/RewardedAds';

/** The functions of Bilibili's global object `bl` that the game uses. */
interface BilibiliPlatform extends PlatformScreenApi, PlatformAudioApi, PlatformUpdateApi {
  getSystemInfoSync?: () => { SDKVersion?: string };
  getLaunchOptionsSync?: () => { scene?: string } | null | undefined;
  showShareMenu?: AsyncFunction<{ withShareTicket: boolean }>;
  onShow?: AddListener<{ scene?: string } | null | undefined>;
  checkScene?: AsyncFunction<{ scene: string }, { isExist?: boolean }>;
  navigateToScene?: AsyncFunction<{ scene: string }>;
  checkShortcut?: AsyncFunction<object, { status?: { exist?: boolean } }>;
  addShortcut?: AsyncFunction;
  reportScene?: AsyncFunction<{ sceneId: number }>;
  createRewardedVideoAd?: (options: { adUnitId: string }) => RewardedAd | undefined;
}

/** The first Bilibili version in which each of these functions works. */
const MIN_PLATFORM_VERSION_BY_FUNCTION = {
  addShortcut: '3.99.4',
  checkScene: '3.99.5',
  createRewardedVideoAd: '4.0.0',
} as const;

/** The view that offers the daily rewards for starting the game from the sidebar or the desktop. */
const SIDEBAR_REWARD_VIEW_PATH = 'ui/platform/PlatformBLSidebarRewardView';

/** Storage key of the flag that says whether Bilibili has a sidebar. The flag is updated at every start. */
const HAS_SIDEBAR_STORAGE_KEY = 'BL_NAV';
/** Storage key of the flag that says whether the game has a desktop shortcut. The flag is updated at every start. */
const HAS_DESKTOP_SHORTCUT_STORAGE_KEY = 'BL_DESK';

/** The scene that the game reports to Bilibili when the login has finished. */
const BILIBILI_LOGIN_SCENE_ID = 7;
/** The scene that the game reports to Bilibili before it loads a rewarded ad. */
const BILIBILI_REWARDED_AD_SCENE_ID = 1007;

export class BLMicroSdk extends BaseSdk {
  private readonly platformApi = new PlatformApi<BilibiliPlatform>('bl');
  private readonly rewardedAds = new RewardedAds({
    unsupportedMessage: '不支持视频广告, 请更新客户端版本',
    closedEarlyMessage: '未完整观看视频广告',
    failureMessage: '内容正在加载中，请稍后再试',
  });
  private readonly lobbyActionQueue = createLobbyActionQueue();
  private sysinfo: { SDKVersion?: string } | undefined;
  private _curscene = '';

  override init(appId?: string): void {
    super.init(appId);
    const { platformApi } = this;
    this.addListeners();
    this.sysinfo = platformApi.call('getSystemInfoSync');
    keepScreenOn(platformApi);
    platformApi.call('showShareMenu', { withShareTicket: true });
    pauseMusicOnInterruptions(platformApi);
    askToInstallUpdates(platformApi, { promptText: '新版本已经准备好，是否重启应用？' });
    void this.updateSidebarStatus();
    void this.updateDesktopShortcutStatus();
    platformApi.call('onShow', (launch) => {
      log.info('bl onShow: ', launch?.scene);
      this.checkSceneValue(launch?.scene);
    });
  }

  /** Always succeeds, because Bilibili identifies the player itself. */
  async login(onOk?: () => void): Promise<boolean> {
    onOk?.();
    return true;
  }

  logout(): void {}
  share(): void {}

  getScene(): string {
    this._curscene ||= this.platformApi.call('getLaunchOptionsSync')?.scene ?? '';
    return this._curscene;
  }

  isCanNavigateTo(): boolean {
    return gameManager.storage.getBool(HAS_SIDEBAR_STORAGE_KEY);
  }

  isCanAddDestop(): boolean {
    return gameManager.storage.getBool(HAS_DESKTOP_SHORTCUT_STORAGE_KEY);
  }

  /**
   * Offers the daily reward for starting the game from the sidebar or the desktop, unless the player has already
   * claimed it.
   */
  checkSceneValue(scene?: string): void {
    if (!scene) return;
    this._curscene = scene;
    log.info('场景值：', scene);
    this.lobbyActionQueue.runOrDefer(() => {
      const { blNavReward, blDeskReward } = gameManager.vo.userVo.dailyData;
      if (scene === SIDEBAR_LAUNCH_SCENE_ID && !blNavReward)
        queueViewOnce(SIDEBAR_REWARD_VIEW_PATH, { curCheck: 1 });
      if (scene === DESKTOP_LAUNCH_SCENE_ID && !blDeskReward)
        queueViewOnce(SIDEBAR_REWARD_VIEW_PATH, { curCheck: 2 });
    });
  }

  showVideoAD(_adUnit: string, result: AdResultCallback): void {
    const adUnitId = VideoIdList[EPlatform.BL_MICRO]![0]!;
    const createAd = () =>
      this.supportsFunction('createRewardedVideoAd')
        ? this.platformApi.call('createRewardedVideoAd', { adUnitId })
        : undefined;
    void this.rewardedAds.playNewAd(createAd, result, () => this.reportScene(BILIBILI_REWARDED_AD_SCENE_ID));
  }

  override sendEvent(name: string, data?: object): void {
    if (name !== 'reward_btn' || platform.environment.online)
      Notifier.send(ListenID.Event_SendEvent, name, data);
  }

  gotoSideBar(): void {
    this.platformApi.callAsPromise('navigateToScene', { scene: 'sidebar' }).then(
      () => log.info('navigate to scene success'),
      (error) => log.info('navigate to scene fail: ', getErrorMessageOrCode(error)),
    );
  }

  async addShortcut(): Promise<void> {
    if (!this.supportsFunction('addShortcut')) return;
    try {
      await this.platformApi.callAsPromise('addShortcut', {});
      gameManager.storage.setBool(HAS_DESKTOP_SHORTCUT_STORAGE_KEY, true);
      log.info('添加桌面成功');
      Notifier.send(ListenID.Main_ResetView);
    } catch (error) {
      log.info('添加桌面失败', getErrorMessageOrCode(error));
    }
  }

  private addListeners(): void {
    Notifier.addCall(CallID.Platform_CanNavigateTo, this.isCanNavigateTo, this);
    Notifier.addCall(CallID.Platform_CanAddDestop, this.isCanAddDestop, this);
    Notifier.addListener(ListenID.Login_Finish, this.onLogin_Finish, this);
    Notifier.addCall(CallID.Platform_GetScene, this.getScene, this);
    Notifier.addListener(ListenID.Platform_NavigateTo, this.gotoSideBar, this);
    Notifier.addListener(ListenID.Platform_AddtoDestop, this.addShortcut, this);
    Notifier.addListener(ListenID.Platform_CheckScene, this.checkSceneValue, this);
  }

  private onLogin_Finish(): void {
    this.reportScene(BILIBILI_LOGIN_SCENE_ID);
  }

  /**
   * Whether this version of Bilibili supports a function. Checking that the function exists isn't enough, because in
   * older versions some functions exist but don't work.
   */
  private supportsFunction(functionName: keyof typeof MIN_PLATFORM_VERSION_BY_FUNCTION): boolean {
    const version = this.sysinfo?.SDKVersion;
    return (
      !!version &&
      GameUtil.compareVersion(version, MIN_PLATFORM_VERSION_BY_FUNCTION[functionName]) >= 0 &&
      this.platformApi.has(functionName)
    );
  }

  private async updateSidebarStatus(): Promise<void> {
    let isExist: boolean | undefined;
    try {
      if (this.supportsFunction('checkScene'))
        ({ isExist } = await this.platformApi.callAsPromise('checkScene', { scene: 'sidebar' }));
      log.info('check scene success: ', isExist);
    } catch (error) {
      log.info('check scene fail:', getErrorMessageOrCode(error));
    }
    gameManager.storage.setBool(HAS_SIDEBAR_STORAGE_KEY, !!isExist);
  }

  private async updateDesktopShortcutStatus(): Promise<void> {
    let isOnDesktop: boolean | undefined;
    try {
      const { status } = await this.platformApi.callAsPromise('checkShortcut', {});
      log.info('检查快捷方式', status);
      isOnDesktop = status?.exist;
    } catch (error) {
      log.info('检查快捷方式失败', getErrorMessageOrCode(error));
    }
    gameManager.storage.setBool(HAS_DESKTOP_SHORTCUT_STORAGE_KEY, !!isOnDesktop);
  }

  private reportScene(sceneId: number): void {
    this.platformApi.callAsPromise('reportScene', { sceneId }).then(
      () => log.info('reportScene', sceneId),
      (error) => log.info('reportScene', sceneId, getErrorMessageOrCode(error)),
    );
  }
}
