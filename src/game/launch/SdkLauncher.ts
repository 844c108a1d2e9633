import { type Label, log, Prefab, type ProgressBar } from '#engine';
import { formatStr } from '#game/component/language/formatStr';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { StorageID } from '#game/manager/StorageID';
import { Time } from '#game/manager/Time';
import { AlertManager } from '#game/module/alert/AlertManager';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { dateText } from '#game/vo/day';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { cloudSaveWins, takeCloudSave } from './cloudSave';

/** Views that the player meets first. */
const PRELOADED = ['ui/loading/LoadingView', 'ui/ModeBackpackHero/M20_PrePare_Fight'];

/** In seconds; a later time is no time. */
const YEAR_10000 = 253_402_300_800;

/**
 * The login: server time, remote switches, identity, cloud save, the player's record and bag, the daily reset. Whatever
 * fails on the way, the game starts with what it has and `Login_Finish` goes out.
 */
export class SdkLauncher {
  /** In percent. */
  private _pNum = 10;

  constructor(
    private readonly launchDesc: Label | null,
    private readonly pBar: ProgressBar | null,
  ) {
    quorinSdk.setAlertAdpater(AlertManager);
    quorinSdk.setAudioAdapter(Manager.audio);
    Manager.net.setAppName(quorinSdk.KDS_APP_NAME);
    this.showPrivacy();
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
    await Promise.all([this.loadTime(), this.loadGameSwitchConfig(), this.loadView()]);
    await this.loadAllData();
    Notifier.send(ListenID.Login_Finish);
    log.info('[Login_Finish]');
  }

  addProgress(fraction: number): void {
    if (!this.pBar?.isValid) return;
    this.pNum += 100 * fraction;
    this.pBar.progress = this.pNum / 100;
    if (this.launchDesc) this.launchDesc.string = formatStr('载入中...%d%', Math.round(this.pNum));
  }

  /** The device's time stands in for a server that doesn't answer. */
  async loadTime(): Promise<void> {
    const answer = await optional('server time', quorinSdk.requestServerTime());
    const seconds = quorinSdk.isTest ? 0 : Number(answer?.data?.time);
    Time.setServerTime(seconds > 0 && seconds < YEAR_10000 ? seconds * 1000 : Time.clientTimeMs);
    this.addProgress(0.03);
  }

  async loadGameSwitchConfig(): Promise<void> {
    const answer = await optional('remote switches', quorinSdk.requestSwitchConfig());
    if (answer) Manager.vo.updateSwitchVo(answer.data);
    this.addProgress(0.12);
  }

  async loadView(): Promise<void> {
    await Promise.all(PRELOADED.map((path) => this.preload(path)));
  }

  async loadAllData(): Promise<void> {
    log.info('[loadAllData]');
    await this.sdkLogin();
    await this.requestSaveData();
    this.loadUserData();
    await this.loadShareConfig();
    Manager.vo.knapsackVo = new KnapsackVo.Mgr(true, StorageID.VIruRiza);
    this.initData();
    quorinSdk.preLoadRewardVideo();
  }

  async sdkLogin(): Promise<void> {
    await optional('login', quorinSdk.login());
  }

  async loadShareConfig(): Promise<void> {
    await optional('share list', quorinSdk.requestShareConfig());
  }

  /** Takes over the cloud's copy when it is the newer one. */
  async requestSaveData(): Promise<void> {
    if (!Manager.vo.openId) return;
    const text = await optional('cloud save', quorinSdk.requestSaveData([StorageID.GameTag]));
    if (typeof text !== 'string') return;
    log.info('[requestSaveData]获取到远端数据Size:', text.length);
    const saved = cloudSaveWins(text, Manager.storage.getObject(StorageID.UserData));
    if (saved) takeCloudSave(saved);
  }

  loadUserData(): void {
    const { vo } = Manager;
    const record = Manager.storage.getObject(StorageID.UserData);
    log.info('[loadUserData]', record ? 'found' : 'none');
    if (record) vo.userVo.updatetUserVo(record);
    vo.userVo.openId = vo.openId;
    vo.isGetData = true;
    this.addProgress(0.1);
  }

  /** The first login of a server day counts, and opens the day's free offers again. */
  initData(): void {
    const { userVo } = Manager.vo;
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

/** What a service answers, or nothing when it fails: the login goes on without it. */
async function optional<T>(what: string, answer: Promise<T>): Promise<T | undefined> {
  try {
    return await answer;
  } catch (error) {
    const { msg, message = msg } = Object(error);
    // A service that the build does without has nothing to say.
    if (message) log.info(`[login] no ${what}:`, message);
    return undefined;
  }
}
