import { system } from '#engine';
import { seededRandom } from '#engine/headless/seededRandom';
import { Stage } from '#engine/headless/stage';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { ModuleLauncher } from '#game/launch/ModuleLauncher';
import { modeCode } from '#game/launch/modeCode';
import { SdkLauncher } from '#game/launch/SdkLauncher';
import { UILauncher } from '#game/launch/UILauncher';
import { Manager } from '#game/manager/Manager';
import { StorageManager } from '#game/manager/StorageManager';
import { UIManager } from '#game/manager/UIManager';
import type { Order } from '#game/module/ModeBackpackHero/shop/order';
import { EPlatform } from '#game/sdk/QuorinSdk/EPlatform';
import { QuorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { VoManager } from '#game/vo/VoManager';
import { installTables } from '../../tables/packTables';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const CONFIRMATION = 'ui/ModeBackpackHero/M20_Pop_ShopBuyConfirm';

/** A midnight. */
const FIRST_DAY = new Date(2026, 0, 5).getTime();

/** A device with the game on it, but without its screens: everything that a tap leads to happens. There is one. */
export class Home {
  private readonly stage = Stage.create({ now: FIRST_DAY });
  private isOpen = false;

  constructor() {
    installTables();
    UILauncher();
    QuorinSdk.init(EPlatform.WEB_DEV, false);
    // Nobody plays a fight here, and only a bundler finds the code of the modes.
    modeCode.has = () => false;
    ModuleLauncher();
    Manager.audio.playAudio = () => {};
    UIManager.OpenInQueue = () => {};
    UIManager.Open = (view, args) => {
      if (view === CONFIRMATION) (args!.param as Order).cb();
    };
  }

  /** For somebody who has never played; the seed is his luck. */
  reset(seed: number): void {
    this.leave();
    const { stage } = this;
    stage.store.clear();
    stage.now = FIRST_DAY;
    stage.host.random = seededRandom(seed);
  }

  /** Opens the page anew: everything comes from what is stored. */
  async open(day: number, hour: number): Promise<void> {
    this.leave();
    this.stage.now = Math.max(this.stage.now, FIRST_DAY + 24 * HOUR * day + HOUR * hour);
    system.emit('show');
    this.isOpen = true;
    for (const manager of [VoManager, StorageManager]) Object.assign(manager, { _instance: undefined });
    let isLoggedIn = false;
    const finish = () => {
      isLoggedIn = true;
    };
    Notifier.addListener(ListenID.Login_Finish, finish);
    new SdkLauncher(null, null);
    while (!isLoggedIn) await this.stage.frame();
    Notifier.removeListener(ListenID.Login_Finish, finish);
    // Coupons are spent without a question.
    Manager.vo.userVo.dailyData.ignoreSelectAlert[GameSeting.PopViewType.ADCouponsConfig] = 1;
  }

  /** Closes the page, which stores what still waits to be. */
  leave(): void {
    if (!this.isOpen) return;
    this.isOpen = false;
    system.emit('hide');
    Time.reset();
  }

  /** In a fight, say. */
  pass(minutes: number): void {
    this.stage.now += minutes * MINUTE;
    Notifier.send(ListenID.M20_CheckEnergy);
  }

  /** Fails for errors that were logged meanwhile. */
  end(): void {
    this.leave();
    this.stage.end();
  }
}
