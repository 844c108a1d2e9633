import { AudioClip, type Label, log, Prefab, type ProgressBar } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { NotifyID } from '#game/NotifyID';
import { StorageID } from '#game/StorageID';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { dateText } from '#game/vo/day';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { attempt } from './attempt';

/** What comes from elsewhere and needs no player: all at once. */
const SERVICES = ['loadTime', 'loadGameSwitchConfig', 'loadView'] as const;
/** Then what the player has, one after another. */
const PLAYER = [
  'sdkLogin',
  'openSave',
  'requestSaveData',
  'loadUserData',
  'loadShareConfig',
  'loadKnapsack',
  'initData',
  'preLoadRewardVideo',
] as const;

type Step = (typeof SERVICES | typeof PLAYER)[number];

/** How much of the bar a step fills, whichever way it ends. */
const SHARES: Partial<Record<Step, number>> = {
  loadTime: 0.03,
  loadGameSwitchConfig: 0.12,
  loadUserData: 0.1,
};

const LOADING_SIGN = 'ui/loading/LoadingView';
/** What the login leads to: a new player goes straight into his first fight, all others come home. */
const FIRST_FIGHT = 'ui/ModeChains/M33_FightScene';
const HOME = 'ui/ModeBackpackHero/M20_PrePare_Fight';

/** In seconds; a later time is no time. */
const YEAR_10000 = 253_402_300_800;

/** The login. Whatever fails on the way, the game starts with what it has and `Login_Finish` goes out. */
export class SdkLauncher {
  /** For hosts that end the login later, by `checkLogin`. */
  isLoadData = false;
  finishWatch: Watcher | null = null;
  /** In percent. */
  private _pNum: number;

  /** The bar is `begun` percent full: the tables' ten, or more where a host had to bring them. */
  constructor(
    private readonly launchDesc: Label | null,
    private readonly pBar: ProgressBar | null,
    private readonly begun = 10,
  ) {
    this._pNum = begun;
    quorinSdk.setAlertAdpater(AlertManager);
    quorinSdk.setAudioAdapter(Manager.audio);
    quorinSdk.player = Manager.vo;
    Manager.net.setAppName(quorinSdk.KDS_APP_NAME);
    void attempt('showPrivacy', () => this.showPrivacy());
    // The tables' share stays on show until the first service answers.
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
    await Promise.all(SERVICES.map((step) => this.take(step)));
    await this.loadAllData();
    Notifier.addListener(NotifyID.Time_NewDay, this.beginDay, this);
    Notifier.send(ListenID.Login_Finish);
    log.info('[Login_Finish]');
  }

  async loadAllData(): Promise<void> {
    log.info('[loadAllData]');
    for (const step of PLAYER) await this.take(step);
  }

  /** Its steps count as if only the tables had come before, and share what is left of the bar. */
  addProgress(fraction: number): void {
    if (!this.pBar?.isValid) return;
    this.pNum += (100 - this.begun) * (fraction / 0.9);
    this.pBar.progress = this.pNum / 100;
    if (this.launchDesc) this.launchDesc.string = formatStr('载入中...%d%', Math.round(this.pNum));
  }

  async loadTime(): Promise<void> {
    // It stands in for a server that doesn't answer.
    Time.setServerTime(Time.clientTimeMs);
    const { data } = await quorinSdk.requestServerTime();
    const seconds = quorinSdk.isTest ? 0 : Number(data?.time);
    if (seconds > 0 && seconds < YEAR_10000) Time.setServerTime(seconds * 1000);
  }

  async loadGameSwitchConfig(): Promise<void> {
    const { data } = await quorinSdk.requestSwitchConfig();
    Manager.vo.updateSwitchVo(data);
  }

  async loadView(): Promise<void> {
    const isKnown = Manager.storage.getObject(StorageID.UserData) !== null;
    await Promise.all([LOADING_SIGN, isKnown ? HOME : FIRST_FIGHT].map((path) => this.preload(path)));
  }

  async sdkLogin(): Promise<void> {
    await quorinSdk.login();
  }

  /** Reads what the player has on this device. Only hosts with a cloud save tell players apart. */
  async openSave(): Promise<void> {
    await Manager.storage.localSave.open(quorinSdk.hasCloudSave ? Manager.vo.openId : '');
  }

  async requestSaveData(): Promise<void> {
    const { cloudSave, openId } = Manager.vo;
    if (quorinSdk.hasCloudSave && Manager.storage.localSave.isOpenFor(openId)) await cloudSave.pull();
  }

  loadUserData(): void {
    const { vo } = Manager;
    const record = Manager.storage.getObject(StorageID.UserData);
    log.info('[loadUserData]', record ? 'found' : 'none');
    if (record) vo.userVo.updatetUserVo(record);
    vo.isGetData = true;
    vo.assignSave();
  }

  async loadShareConfig(): Promise<void> {
    await quorinSdk.requestShareConfig();
  }

  loadKnapsack(): void {
    Manager.vo.knapsackVo = new KnapsackVo.Mgr(true, StorageID.VIruRiza);
  }

  /** The first login of a server day counts, and opens the day's free offers again. */
  initData(): void {
    const { userVo } = Manager.vo;
    // Midnight may have passed since the record was loaded.
    userVo.checkDailyData();
    const now = Time.serverTimeMs;
    const day = new Date(now).getDate();
    const date = dateText(now);
    // Records from before the date was kept know the day of the month alone.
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

  /** The game stayed open over midnight: what comes once a day comes again. */
  private beginDay(): void {
    this.initData();
    Notifier.send(ListenID.M20_CheckPackData);
  }

  preLoadRewardVideo(): void {
    quorinSdk.preLoadRewardVideo();
  }

  /** Fetches all music ahead of its first use. */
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

  /** Ends a login that waited for the player's consent. */
  checkLogin(): void {
    if (!this.isLoadData || !Manager.vo.userVo.isAcceptPrivacy) return;
    this.finishWatch?.cancel();
    Notifier.send(ListenID.Login_Finish);
    this.finishWatch = null;
  }

  private async take(step: Step): Promise<void> {
    await attempt(step, () => this[step]());
    this.addProgress(SHARES[step] ?? 0);
  }

  private preload(path: string): Promise<void> {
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
