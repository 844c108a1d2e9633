import { AudioClip, type Label, log, Prefab, type ProgressBar } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { LOADING_VIEW_PATH } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { NotifyID } from '#game/NotifyID';
import { StorageID } from '#game/StorageID';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { formatDate } from '#game/vo/day';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { runStartupStep } from './runStartupStep';

/** Login steps that don't depend on the player. They run in parallel. */
const PARALLEL_LOGIN_STEPS = ['loadTime', 'loadGameSwitchConfig', 'loadView'] as const;
/** Login steps that load the player's data. They run one after another when all parallel steps are done. */
const STEPS_TO_LOAD_PLAYER_DATA = [
  'sdkLogin',
  'openSave',
  'requestSaveData',
  'loadUserData',
  'loadShareConfig',
  'loadKnapsack',
  'initData',
  'preLoadRewardVideo',
] as const;

type Step = (typeof PARALLEL_LOGIN_STEPS | typeof STEPS_TO_LOAD_PLAYER_DATA)[number];

/** Fraction of the progress bar that each step fills, whether the step succeeds or fails. */
const PROGRESS_SHARE_BY_STEP: Partial<Record<Step, number>> = {
  loadTime: 0.03,
  loadGameSwitchConfig: 0.12,
  loadUserData: 0.1,
};

/** First view for new players. All others start in the lobby. */
const FIRST_FIGHT_VIEW_PATH = 'ui/ModeChains/M33_FightScene';
const LOBBY_VIEW_PATH = 'ui/ModeBackpackHero/M20_PrePare_Fight';
/** The root of the lobby. It opens before the first view, even for new players. */
const LOBBY_ROOT_PATH = 'ui/bottombar/BottomBarView';
const LOBBY_MENU_PATH = 'ui/ModeBackpackHero/M20_PrePare_MenuView';

/** Unix timestamp in seconds (the year 10000). Later server times are considered invalid. */
const MAX_SERVER_TIMESTAMP_SECONDS = 253_402_300_800;

/**
 * Performs the login. If a step fails, the login continues without its result. `Login_Finish` is always sent at the
 * end.
 */
export class SdkLauncher {
  /** Whether the player's data was loaded. Only used by `checkLogin`, and not set anywhere yet. */
  isLoadData = false;
  /** Timer that `checkLogin` cancels. Not set anywhere yet. */
  finishWatch: Watcher | null = null;
  /** Displayed progress in percent. */
  private _pNum: number;

  /**
   * @param initialPercent - Percentage of the progress bar that loading the tables has already filled. It is higher on
   * mini-app platforms, which have to download the tables first.
   */
  constructor(
    private readonly launchDesc: Label | null,
    private readonly pBar: ProgressBar | null,
    private readonly initialPercent = 10,
  ) {
    this._pNum = initialPercent;
    quorinSdk.setAlertAdpater(AlertManager);
    quorinSdk.setAudioAdapter(Manager.audio);
    quorinSdk.player = Manager.vo;
    Manager.net.setAppName(quorinSdk.KDS_APP_NAME);
    void runStartupStep('showPrivacy', () => this.showPrivacy());
    // Display the initial progress until the first step is done.
    this.addProgress(0);
    void this.login();
  }

  get pNum(): number {
    return this._pNum;
  }

  set pNum(percent: number) {
    this._pNum = Math.min(percent, 100);
  }

  showPrivacy(): void {
    quorinSdk.showPrivacy((accepted) => {
      Manager.vo.userVo.isAcceptPrivacy = accepted === true;
    });
  }

  async login(): Promise<void> {
    await Promise.all(PARALLEL_LOGIN_STEPS.map((step) => this.runLoginStep(step)));
    await this.loadAllData();
    Notifier.addListener(NotifyID.Time_NewDay, this.updateForNewDay, this);
    Notifier.send(ListenID.Login_Finish);
    log.info('[Login_Finish]');
  }

  async loadAllData(): Promise<void> {
    log.info('[loadAllData]');
    for (const step of STEPS_TO_LOAD_PLAYER_DATA) await this.runLoginStep(step);
  }

  /**
   * Advances the progress bar. `fraction` is the step's share of the bar if the login starts at 10%. If it starts at a
   * higher percentage, each step fills less.
   */
  addProgress(fraction: number): void {
    if (!this.pBar?.isValid) return;
    this.pNum += (100 - this.initialPercent) * (fraction / 0.9);
    this.pBar.progress = this.pNum / 100;
    if (this.launchDesc) this.launchDesc.string = formatStr('载入中...%d%', Math.round(this.pNum));
  }

  async loadTime(): Promise<void> {
    // Use the device's time, in case the server doesn't respond.
    Time.setServerTime(Time.clientTimeMs);
    const { data } = await quorinSdk.requestServerTime();
    const seconds = quorinSdk.isTest ? 0 : Number(data?.time);
    if (seconds > 0 && seconds < MAX_SERVER_TIMESTAMP_SECONDS) Time.setServerTime(seconds * 1000);
  }

  async loadGameSwitchConfig(): Promise<void> {
    const { data } = await quorinSdk.requestSwitchConfig();
    Manager.vo.updateSwitchVo(data);
  }

  async loadView(): Promise<void> {
    const isKnown = Manager.storage.getObject(StorageID.UserData) !== null;
    // These views open first. If they were only loaded then, one after another, the loading indicator would flicker.
    for (const path of isKnown ? [LOBBY_ROOT_PATH, LOBBY_MENU_PATH] : [LOBBY_ROOT_PATH])
      Manager.loader.preloadRes(path);
    await Promise.all(
      [LOADING_VIEW_PATH, isKnown ? LOBBY_VIEW_PATH : FIRST_FIGHT_VIEW_PATH].map((path) =>
        this.preloadView(path),
      ),
    );
  }

  async sdkLogin(): Promise<void> {
    await quorinSdk.login();
  }

  /** Opens the player's save on this device. Only platforms with a cloud save distinguish between players. */
  async openSave(): Promise<void> {
    await Manager.storage.localSaveStorage.open(quorinSdk.isCloudSaveAvailable ? Manager.vo.openId : '');
  }

  async requestSaveData(): Promise<void> {
    const { cloudSave, openId } = Manager.vo;
    if (quorinSdk.isCloudSaveAvailable && Manager.storage.localSaveStorage.isLoadedForPlayer(openId))
      await cloudSave.loadIfNewer();
  }

  loadUserData(): void {
    const { vo } = Manager;
    const record = Manager.storage.getObject(StorageID.UserData);
    log.info('[loadUserData]', record ? 'found' : 'none');
    if (record) vo.userVo.updatetUserVo(record);
    vo.isGetData = true;
    vo.assignSaveToPlayer();
  }

  async loadShareConfig(): Promise<void> {
    await quorinSdk.requestShareConfig();
  }

  loadKnapsack(): void {
    Manager.vo.knapsackVo = new KnapsackVo.Mgr(true, StorageID.VIruRiza);
  }

  /** Counts the first login of each day, and makes the free daily offers available again. */
  initData(): void {
    const { userVo } = Manager.vo;
    // Midnight may have passed since the save was loaded.
    userVo.checkDailyData();
    const now = Time.serverTimeMs;
    const day = new Date(now).getDate();
    const date = formatDate(now);
    // Older saves contain only the day of the month.
    const isNewDay = userVo.dayDate ? userVo.dayDate !== date : userVo.day !== day;
    userVo.dayDate = date;
    if (isNewDay) {
      userVo.day = day;
      userVo.loginDay++;
      userVo.dailyData.freeCoin = true;
      userVo.dailyData.freeDiamond = true;
      Notifier.send(ListenID.Game_SecondDay);
    }
    Manager.vo.isNewUser = userVo.loginDay <= 1;
  }

  /** Repeats the daily updates if the game is still open after midnight. */
  private updateForNewDay(): void {
    this.initData();
    Notifier.send(ListenID.M20_CheckPackData);
  }

  preLoadRewardVideo(): void {
    quorinSdk.preLoadRewardVideo();
  }

  /** Preloads all music. */
  async loadMusic(): Promise<void> {
    const load = ({ id, path }: { id: number; path: string }) =>
      new Promise<void>((resolve) => {
        Manager.loader.loadRes(path, AudioClip, (_error, clip) => {
          if (clip) Manager.audio.setMusicClip(id, clip);
          resolve();
        });
      });
    await Promise.all(Cfg.Sound.filter({ loop: true }).map(load));
    this.addProgress(0.1);
  }

  /**
   * Finishes a login that was waiting for the player's consent. This isn't called yet, because logins don't wait for
   * consent yet.
   */
  checkLogin(): void {
    if (!this.isLoadData || !Manager.vo.userVo.isAcceptPrivacy) return;
    this.finishWatch?.cancel();
    Notifier.send(ListenID.Login_Finish);
    this.finishWatch = null;
  }

  private async runLoginStep(step: Step): Promise<void> {
    await runStartupStep(step, () => this[step]());
    this.addProgress(PROGRESS_SHARE_BY_STEP[step] ?? 0);
  }

  private preloadView(path: string): Promise<void> {
    return new Promise((resolve) => {
      Manager.loader.loadRes(
        path,
        Prefab,
        (_finished, total) => this.addProgress(0.225 / total),
        () => resolve(),
      );
    });
  }
}
