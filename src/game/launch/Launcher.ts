import {
  assets,
  Component,
  component,
  director,
  field,
  groups,
  host,
  isGone,
  Label,
  log,
  Node,
  Prefab,
  ProgressBar,
  type Size,
  Sprite,
  system,
} from '#engine';
import '#game/language/initlang';
import { CallID } from '#game/CallID';
import { Cfg, type TableName } from '#game/config/Cfg';
import { fetchCode } from '#game/framework/loader/fetchCode';
import { Notifier, PriorHighest, PriorLowest } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { isChinese, LanguageFun } from '#game/language/LanguageFun';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { QUESTION } from '#game/manager/ui/offerNewPage';
import { KDSInfoList, SoftICP, SoftRightHodler } from '#game/sdk/QuorinSdk/config/SdkConfig';
import { settings } from '#game/sdk/QuorinSdk/config/settings';
import { EPlatform } from '#game/sdk/QuorinSdk/EPlatform';
import { QuorinSdk, quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
// The start scene's background.
import '#game/util/ExSprite';
import './AppLife';
import './LoadingBar';
import { attempt } from './attempt';
import { initLangCode } from './languageCode';
import { modeCode } from './modeCode';
import { UILauncher } from './UILauncher';

/** The places of the game's logos by language; any other language shows the last. */
const logomap: Record<string, number> = { tc: 0, en: 1, th: 2, vn: 3, cn: 4 };

/** The way from the title to the login. */
const STEPS = [
  'initQuorinFrameWork',
  'checkPlatformInfo',
  'initLanguageInfo',
  'loadConfig',
  'loadFeatures',
  'installLanguage',
  'openModules',
] as const;

/** How much of the bar the package fills in which a mini-game's host brings the tables: it is most of the wait. */
const PACKAGE_SHARE = 0.6;

// In both languages: that of the player may be what is missing.
const FAILED = '加载失败，点击重试\nLoading failed. Tap to try again.';
const LATE = '仍在加载，点击重新开始\nStill loading. Tap to start over.';

/** Says in the game that something is still to come. */
const WAITING = 'ui/loading/LoadingView';
/** Seconds for which the bar may stand still. */
const PATIENCE = 20;
/** Seconds until what failed is asked for again, though nobody taps. */
const ASK_AGAIN = 2;

/** The features, and the chapters, into which a new player is thrown. */
async function loadCode(): Promise<typeof import('./features')> {
  const [features] = await Promise.all([import('./features'), modeCode.load('ModeChains')]);
  return features;
}

/** Brings the game from the start scene to the lobby, and then drives its clocks for the whole run. */
@component('Launcher', { order: -1 })
export class Launcher extends Component {
  /** The test panel sets it when it wipes the player's data. */
  static isBreak = false;

  @field(Boolean) testMode = false;
  @field(EPlatform) CustomPlatform = settings.platform;
  /** Replaces the build's version at the back office. */
  @field(String) kdsVersion = '';
  @field(ProgressBar) progress!: ProgressBar;
  @field(Label) progressText!: Label;
  /** Its parent holds the whole loading display. */
  @field(Node) quorinlogo!: Node;
  @field(Sprite) gamelogo!: Sprite;
  /** Their paths: only the one that is shown is loaded. */
  @field([String]) logos: string[] = [];
  @field(Node) scenebg!: Node;
  /** The texts of the loading display that are no progress. */
  @field(Node) notices!: Node;
  /** Shown when something could not be loaded, or takes long. */
  @field(Node) retry!: Node;
  @field(Label) retryText!: Label;
  @field(Label) softRightText!: Label;
  @field(Label) softICPText!: Label;
  private features!: typeof import('./features');
  private barWatch: Watcher | undefined;
  /** What the button says, as it was asked. */
  private question = '';

  override onLoad(): void {
    director.gameManager = Manager;
    director.addPersistRootNode(this.node);
    director.multiTouch = false;
    if (host.flags.browser) director.nextTurn(() => this.fit());
    director.hasFont = false;
    this.showNothingDone();
    Notifier.send(ListenID.Event_SendEvent, 'View', { Type: 'show', Scene: 'loading' });
    Manager.setPhysics(true);
    Manager.setPhysics(false);
  }

  override onEnable(): void {
    this.changeListener(true);
  }

  override onDisable(): void {
    this.changeListener(false);
  }

  override async start(): Promise<void> {
    this.watchBar();
    for (const step of STEPS) await attempt(step, () => this[step]());
  }

  override update(dt: number): void {
    Time.update(dt);
    UIManager.update(dt);
  }

  changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Login_Finish, this.onLogin_Finish, this, PriorLowest);
    Notifier.changeListener(on, ListenID.Game_EndLoadMap, this.onField, this);
    Notifier.changeListener(on, ListenID.Fight_BackToMain, this.backToMain, this, PriorHighest);
  }

  /** Wide screens fit by their height, square ones by both sides. */
  fit(): void {
    const { width, height } = director.windowSize;
    const ratio = Math.round((100 * width) / height);
    if (ratio <= 57) return;
    director.fitHeight = true;
    director.fitWidth = ratio >= 100;
  }

  /** Fits by the side that the screen has less of than the design; by both when it is turned the other way. */
  responsive(): void {
    const shape = ({ width, height }: Size) => width / height;
    const design = shape(director.designSize);
    const frame = shape(director.windowSize);
    const isPortrait = design < 1;
    const isNarrow = isPortrait && frame < 1 && frame <= design;
    const isFlat = !isPortrait && frame > 1 && frame >= design;
    director.fitWidth = !isFlat;
    director.fitHeight = !isNarrow;
  }

  private initQuorinFrameWork(): void {
    QuorinSdk.init(this.CustomPlatform, this.testMode);
    const info = KDSInfoList[this.CustomPlatform];
    if (!this.kdsVersion || !info) return;
    info.KDS_VERSION = this.kdsVersion;
    log.info('已修改Kds版本号');
  }

  private checkPlatformInfo(): void {
    if (quorinSdk.isNative || quorinSdk.isIOS) this.quorinlogo.active = false;
    this.softRightText.string = SoftRightHodler[this.CustomPlatform] ?? '';
    this.softICPText.string = SoftICP[this.CustomPlatform] ?? '';
  }

  /** Loads all tables at once, and what fails again and again. */
  private async loadConfig(): Promise<void> {
    // The bulk of the code arrives meanwhile.
    loadCode().catch(() => {});
    const follow = (percent: number) =>
      Cfg.showLoaded(percent * PACKAGE_SHARE, this.progressText, this.progress);
    system.on('package', follow);
    let missing = Object.keys(Cfg.keyJson) as TableName[];
    await this.insist(async () => {
      const loads = missing.map((name) => Cfg.initByBaseConfig(name, this.progressText, this.progress));
      const results = await Promise.allSettled(loads);
      missing = missing.filter((_, i) => results[i].status === 'rejected');
      await Promise.all(loads);
    });
    system.off('package', follow);
  }

  private async loadFeatures(): Promise<void> {
    this.features = await this.insist(() => fetchCode(loadCode));
  }

  /** Asks until it comes: soon again, or when the player taps. For what is gone his tap brings a new page. */
  private async insist<T>(load: () => Promise<T>): Promise<T> {
    for (;;) {
      try {
        const loaded = await load();
        this.retry.active = false;
        return loaded;
      } catch (error) {
        log.warn('The start waits for what failed', error);
        const tap = isGone(error) ? this.offerReload() : this.ask(FAILED);
        await Promise.race([tap, Time.wait(ASK_AGAIN)]);
      }
    }
  }

  /** Nobody tells when something is never coming: while nothing moves, the player may start over. */
  private watchBar(): void {
    let shown = 0;
    let seconds = 0;
    const look = () => {
      const { progress } = this.progress;
      const hasMoved = progress !== shown;
      shown = progress;
      // The button may also ask about tables that failed: that is the player's to answer.
      if (hasMoved && this.question === LATE) this.retry.active = false;
      seconds = hasMoved || this.retry.active ? 0 : seconds + 1;
      if (seconds === PATIENCE) void this.offerReload(LATE);
    };
    this.barWatch = Time.delay(1, look, null, null, -1);
  }

  /** Offline a new page would never come. */
  private async offerReload(why = FAILED): Promise<never> {
    do await this.ask(why);
    while (!(await host.isOnline()));
    host.reload();
    return new Promise(() => {});
  }

  /** The button stays until the player taps, or somebody takes it back. */
  private ask(why: string): Promise<void> {
    this.retryText.string = this.question = why;
    this.retry.active = true;
    // Only the latest question is answered.
    this.retry.off('touchend');
    return new Promise((resolve) => {
      this.retry.once('touchend', () => {
        this.retry.active = false;
        resolve();
      });
    });
  }

  /** The logo shows at once; the notices wait for the language table, if they need one. */
  private initLanguageInfo(): void {
    const code = initLangCode();
    initlang('mokw');
    void LanguageFun.init(code, () => {
      log.info('[languageFun][init]语言包初始化完成', code);
      this.notices.active ||= isChinese(code);
    });
    const { gamelogo, logos } = this;
    void Manager.loader.loadSpriteToSprit(logos[logomap[code] ?? logomap.cn], gamelogo, gamelogo.node);
  }

  private installLanguage(): void {
    globalThis.mokw = Cfg.language.getAll() as typeof globalThis.mokw;
    const code = director.languageCode;
    // The testers' panel, and whoever speaks another language, have English.
    if (!isChinese(code)) for (const row of Object.values(mokw)) row[code] ||= row.en;
    this.notices.active = true;
  }

  private openModules(): void {
    UILauncher();
    const shown = this.progress.progress * 100;
    this.showNothingDone();
    this.features.ModuleLauncher();
    new this.features.SdkLauncher(this.progressText, this.progress, shown);
  }

  private showNothingDone(): void {
    this.progressText.string = formatStr('%d%', 0);
    this.progress.progress = 0;
  }

  private async onLogin_Finish(): Promise<void> {
    // It came with the login; where it didn't, the title stays until it does.
    if (!assets.resources.get(WAITING, Prefab)) await UIManager.loadPage(WAITING, () => true);
    this.barWatch?.cancel();
    this.quorinlogo.parent!.destroy();
    this.gameStart();
  }

  /** The start background stands behind the lobby, and before a fight until its field is there. */
  private onField(): void {
    this.scenebg.active = false;
  }

  private backToMain(): void {
    this.scenebg.active = true;
  }

  private gameStart(): void {
    log.info('[进入游戏 gameStart] 1.00', this.progress.progress);
    Manager.oldGroupMatrix = JSON.stringify(groups.matrix);
    this.features.openFirstView();
    // An update that takes files away takes this one, too: then nobody could offer a new page.
    Manager.loader.hold(QUESTION).catch(() => {});
    if (quorinSdk.isByteDance) {
      Notifier.send(ListenID.ByteDance_Check_Gift, Notifier.call(CallID.Platform_CdKey), true);
    } else if (quorinSdk.isBLMicro) {
      Notifier.send(ListenID.Platform_CheckScene, Notifier.call(CallID.Platform_GetScene));
    }
    Notifier.send(ListenID.Event_SendEvent, 'View', { Type: 'hide', Scene: 'loading' });
  }
}
