import { system } from '#engine';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { createSeededRandom } from '#engine/headless/seededRandom';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { ModuleLauncher } from '#game/launch/ModuleLauncher';
import { modeCodeLoader } from '#game/launch/modeCodeLoader';
import { SdkLauncher } from '#game/launch/SdkLauncher';
import { UILauncher } from '#game/launch/UILauncher';
import { Manager } from '#game/manager/Manager';
import { StorageManager } from '#game/manager/StorageManager';
import { UIManager } from '#game/manager/UIManager';
import type { Order } from '#game/module/lobby/shop/startPurchase';
import { EPlatform } from '#game/sdk/QuorinSdk/EPlatform';
import { QuorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { VoManager } from '#game/vo/VoManager';
import { loadTablesFromSource } from '../../tables/packTables';

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;
const PURCHASE_CONFIRMATION_VIEW_PATH = 'ui/ModeBackpackHero/M20_Pop_ShopBuyConfirm';

/** The simulated time at midnight on the first day. */
const FIRST_DAY_START_TIME = new Date(2026, 0, 5).getTime();

/**
 * A device that runs the game without displaying it. Functions that a player would reach with a tap are called
 * directly. There can be only one instance.
 */
export class SimulatedDevice {
  private readonly headlessGame = HeadlessGame.create({ startTime: FIRST_DAY_START_TIME });
  private isGameOpen = false;

  constructor() {
    loadTablesFromSource();
    UILauncher();
    QuorinSdk.init(EPlatform.WEB_DEV, false);
    // Don't load the modes' code. No fights are played here, and the code can't be loaded without a bundler.
    modeCodeLoader.has = () => false;
    ModuleLauncher();
    Manager.audio.playAudio = () => {};
    UIManager.OpenInQueue = () => {};
    UIManager.Open = (view, args) => {
      if (view === PURCHASE_CONFIRMATION_VIEW_PATH) (args!.param as Order).cb();
    };
  }

  /** Prepares the device for a new player. `seed` determines all random numbers. */
  reset(seed: number): void {
    this.close();
    const { headlessGame } = this;
    headlessGame.storedEntries.clear();
    headlessGame.currentTimeMs = FIRST_DAY_START_TIME;
    headlessGame.platform.random = createSeededRandom(seed);
  }

  /** Starts the game at this time, and loads the player's data from storage. */
  async open(day: number, hour: number): Promise<void> {
    this.close();
    this.headlessGame.currentTimeMs = Math.max(
      this.headlessGame.currentTimeMs,
      FIRST_DAY_START_TIME + 24 * HOUR_MS * day + HOUR_MS * hour,
    );
    system.emit('show');
    this.isGameOpen = true;
    for (const manager of [VoManager, StorageManager]) Object.assign(manager, { _instance: undefined });
    let isLoggedIn = false;
    const onLogin = () => {
      isLoggedIn = true;
    };
    Notifier.addListener(ListenID.Login_Finish, onLogin);
    new SdkLauncher(null, null);
    while (!isLoggedIn) await this.headlessGame.runFrame();
    Notifier.removeListener(ListenID.Login_Finish, onLogin);
    // Skip the confirmation dialog when coupons are spent.
    Manager.vo.userVo.dailyData.ignoreSelectAlert[GameSeting.PopViewType.ADCouponsConfig] = 1;
  }

  /** Closes the page, which saves all pending changes. */
  close(): void {
    if (!this.isGameOpen) return;
    this.isGameOpen = false;
    system.emit('hide');
    Time.reset();
  }

  /** Advances the clock, for example by the duration of a fight. */
  advanceClock(minutes: number): void {
    this.headlessGame.currentTimeMs += minutes * MINUTE_MS;
    Notifier.send(ListenID.M20_CheckEnergy);
  }

  /** Closes the game, and throws if it has logged errors. */
  end(): void {
    this.close();
    this.headlessGame.end();
  }
}
