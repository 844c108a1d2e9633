import {
  assets,
  Component,
  component,
  director,
  field,
  Label,
  log,
  Node,
  nodeGroups,
  Prefab,
  ProgressBar,
  platform,
  type Size,
  Sprite,
  system,
} from '#engine';
import '#game/language/initlang';
import { CallID } from '#game/CallID';
import '#game/component/UI/CoverScreen';
import { Cfg, type TableName } from '#game/config/Cfg';
import { importWithRetry } from '#game/framework/loader/importWithRetry';
import { Notifier, PriorHighest, PriorLowest } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { isChineseLanguage, LanguageFun } from '#game/language/LanguageFun';
import { Manager } from '#game/manager/Manager';
import { LOADING_VIEW_PATH, UIManager } from '#game/manager/UIManager';
import { RELOAD_DIALOG_PATH } from '#game/manager/ui/offerPageReload';
import { EventController } from '#game/module/event/EventController';
import { KDSInfoList, SoftICP, SoftRightHodler } from '#game/sdk/QuorinSdk/config/SdkConfig';
import { buildSettings } from '#game/sdk/QuorinSdk/config/settings';
import { EPlatform } from '#game/sdk/QuorinSdk/EPlatform';
import { QuorinSdk, quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
// Registers the component that draws the start scene's background.
import '#game/util/ExSprite';
import './AppLife';
import './LoadingBar';
import { initLangCode } from './languageCode';
import { modeCodeLoader } from './modeCodeLoader';
import { RetryButton } from './RetryButton';
import { runStartupStep } from './runStartupStep';
import { UILauncher } from './UILauncher';

/** Index into `Launcher.logos` by language code. Other languages use the entry for `cn`. */
const logomap: Record<string, number> = { tc: 0, en: 1, th: 2, vn: 3, cn: 4 };

/** Steps from the title screen to the login, in this order. Each step is a method of `Launcher`. */
const STARTUP_STEPS = [
  'initQuorinFrameWork',
  'startAnalytics',
  'checkPlatformInfo',
  'initLanguageInfo',
  'loadConfig',
  'loadGameModule',
  'loadTranslations',
  'launchModules',
] as const;

/**
 * Fraction of the progress bar that downloading the tables fills on mini-app platforms, where it takes most of the
 * time.
 */
const DOWNLOAD_SHARE_OF_PROGRESS_BAR = 0.6;

/** Loads the code of all features and of the chapter mode, in which new players start. */
async function loadGameCode(): Promise<typeof import('./features')> {
  const [features] = await Promise.all([import('./features'), modeCodeLoader.load('ModeChains')]);
  return features;
}

/** Loads the game and opens the lobby. After that, the launcher keeps updating the game's clocks. */
@component('Launcher', { order: -1 })
export class Launcher extends Component {
  /** Whether a tester has deleted the player's data. The game doesn't use this yet. */
  static isBreak = false;

  @field(Boolean) testMode = false;
  @field(EPlatform) CustomPlatform = buildSettings.platform;
  /** Overrides the version that is reported to the analytics server. */
  @field(String) kdsVersion = '';
  @field(ProgressBar) progress!: ProgressBar;
  @field(Label) progressText!: Label;
  /** The studio's logo. Its parent node contains the whole loading screen. */
  @field(Node) quorinlogo!: Node;
  @field(Sprite) gamelogo!: Sprite;
  /** Paths of the localised game logos. Only the logo for the player's language is loaded. */
  @field([String]) logos: string[] = [];
  @field(Node) scenebg!: Node;
  /** The health and copyright notices below the progress bar. */
  @field(Node) notices!: Node;
  /** The button that is displayed when loading fails or takes too long. */
  @field(Node) retry!: Node;
  @field(Label) retryText!: Label;
  @field(Label) softRightText!: Label;
  @field(Label) softICPText!: Label;
  private gameFeatures!: typeof import('./features');
  private retryButton!: RetryButton;
  private stopWatchingLoading: (() => void) | undefined;

  override onLoad(): void {
    director.gameManager = Manager;
    director.addPersistentNode(this.node);
    if (platform.environment.browser) director.callOnNextFrame(() => this.fit());
    director.hasFont = false;
    this.retryButton = new RetryButton(this.retry, this.retryText);
    this.resetLoadingProgress();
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
    this.stopWatchingLoading = this.retryButton.watchForStalledLoading(this.progress);
    for (const step of STARTUP_STEPS) await runStartupStep(step, () => this[step]());
  }

  override update(dt: number): void {
    Time.update(dt);
    UIManager.update(dt);
  }

  changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Login_Finish, this.onLogin_Finish, this, PriorLowest);
    Notifier.changeListener(on, ListenID.Game_EndLoadMap, this.hideLobbyBackground, this);
    Notifier.changeListener(on, ListenID.Fight_BackToMain, this.backToMain, this, PriorHighest);
  }

  /**
   * Sets `director.fitHeight` if the screen is wider than about 9:16. On square and landscape screens,
   * `director.fitWidth` is set as well.
   */
  fit(): void {
    const { width, height } = director.windowSize;
    const ratio = Math.round((100 * width) / height);
    if (ratio <= 57) return;
    director.fitHeight = true;
    director.fitWidth = ratio >= 100;
  }

  /**
   * Sets `director.fitWidth` and `director.fitHeight`. If the screen is narrower than a portrait design, only the width
   * counts. If the screen is wider than a landscape design, only the height counts. Otherwise, both are taken into
   * account.
   */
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

  /** Starts the analytics before the game is loaded, to find out how many players leave while it is loading. */
  private startAnalytics(): void {
    // Native apps send their analytics differently, so they don't need the `EventController`.
    if (!quorinSdk.isNative) new EventController();
    Notifier.send(ListenID.Event_SendEvent, 'View', { Type: 'show', Scene: 'loading' });
  }

  private checkPlatformInfo(): void {
    if (quorinSdk.isNative || quorinSdk.isIOS) this.quorinlogo.active = false;
    this.softRightText.string = SoftRightHodler[this.CustomPlatform] ?? '';
    this.softICPText.string = SoftICP[this.CustomPlatform] ?? '';
  }

  /** Loads all tables in parallel. Tables that fail to load are retried. */
  private async loadConfig(): Promise<void> {
    // Start downloading the code at the same time. Errors can be ignored here, because `loadGameModule` loads the code
    // again.
    loadGameCode().catch(() => {});
    const showProgress = (percent: number) =>
      Cfg.showProgress(percent * DOWNLOAD_SHARE_OF_PROGRESS_BAR, this.progressText, this.progress);
    system.on('package', showProgress);
    let missing = Object.keys(Cfg.keyJson) as TableName[];
    await this.retryButton.retryUntilLoaded(async () => {
      const loads = missing.map((name) => Cfg.initByBaseConfig(name, this.progressText, this.progress));
      const results = await Promise.allSettled(loads);
      missing = missing.filter((_, i) => results[i].status === 'rejected');
      await Promise.all(loads);
    });
    system.off('package', showProgress);
  }

  private async loadGameModule(): Promise<void> {
    this.gameFeatures = await this.retryButton.retryUntilLoaded(() => importWithRetry(loadGameCode));
  }

  /**
   * Sets the language and displays the localised logo. The notices are displayed immediately if the player reads
   * Chinese. Otherwise, they have to wait for the translations.
   */
  private initLanguageInfo(): void {
    const code = initLangCode();
    initlang('mokw');
    void LanguageFun.init(code, () => {
      log.info('[languageFun][init]语言包初始化完成', code);
      this.notices.active ||= isChineseLanguage(code);
    });
    const { gamelogo, logos } = this;
    void Manager.loader.loadSpriteToSprit(logos[logomap[code] ?? logomap.cn], gamelogo, gamelogo.node);
  }

  private loadTranslations(): void {
    globalThis.mokw = Cfg.language.getAll() as typeof globalThis.mokw;
    const code = director.languageCode;
    // Missing translations, such as those of the test panel, fall back to English.
    if (!isChineseLanguage(code)) for (const row of Object.values(mokw)) row[code] ||= row.en;
    this.notices.active = true;
  }

  private launchModules(): void {
    UILauncher();
    const percent = this.progress.progress * 100;
    this.resetLoadingProgress();
    this.gameFeatures.ModuleLauncher();
    new this.gameFeatures.SdkLauncher(this.progressText, this.progress, percent);
  }

  private resetLoadingProgress(): void {
    this.progressText.string = formatStr('%d%', 0);
    this.progress.progress = 0;
  }

  private async onLogin_Finish(): Promise<void> {
    // The login preloads this view. If that failed, the title screen stays visible until the view has loaded.
    if (!assets.resources.get(LOADING_VIEW_PATH, Prefab))
      await UIManager.loadPrefabWithRetries(LOADING_VIEW_PATH, () => true);
    this.stopWatchingLoading?.();
    this.quorinlogo.parent!.destroy();
    this.gameStart();
  }

  /**
   * Hides the start scene's background, which is also the lobby's background. Called when the map of a fight has
   * loaded.
   */
  private hideLobbyBackground(): void {
    this.scenebg.active = false;
  }

  private backToMain(): void {
    this.scenebg.active = true;
  }

  private gameStart(): void {
    log.info('[进入游戏 gameStart] 1.00', this.progress.progress);
    Manager.oldGroupMatrix = JSON.stringify(nodeGroups.collisionMatrix);
    this.gameFeatures.openRequestedLevelOrLobby();
    // Load the reload dialog in advance, because an update may remove its files from the server.
    Manager.loader.loadAndKeepInMemory(RELOAD_DIALOG_PATH).catch(() => {});
    if (quorinSdk.isByteDance) {
      Notifier.send(ListenID.ByteDance_Check_Gift, Notifier.call(CallID.Platform_CdKey), true);
    } else if (quorinSdk.isBLMicro) {
      Notifier.send(ListenID.Platform_CheckScene, Notifier.call(CallID.Platform_GetScene));
    }
    Notifier.send(ListenID.Event_SendEvent, 'View', { Type: 'hide', Scene: 'loading' });
  }
}
