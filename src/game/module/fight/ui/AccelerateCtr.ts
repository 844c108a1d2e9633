import { Component, component, type Node, Sprite, tween } from '#engine';
import { CallID } from '#game/CallID';
import { endFightPause, pauseFight } from '#game/framework/fightPause';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import type { GameSpeedKey } from '#game/module/fight/world/speed';
import { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { areSpeedsUnlockedPerRun, getSpeedSettings, isSpeedUnlocked } from './speedSettings';

/** Icons of the fight speeds, in the order of the list's rows. */
const SPEED_ICON_PATHS: [key: GameSpeedKey, icon: string][] = [
  [1, 'img/lobby/mokw_img_yibei_01'],
  [2, 'img/lobby/mokw_img_erbei_01'],
  [4, 'img/lobby/mokw_img_sibei_01'],
];
const SPEED_LIST_FADE_SECONDS = 0.1;
/** Opacity above which the list counts as open. */
const MIN_OPEN_SPEED_LIST_OPACITY = 200;
/** Scale of the speed icon on its button. */
const SPEED_ICON_SCALE = 0.6;

/** Lets the player choose the speed of the fight. Higher speeds have to be unlocked. */
@component('AccelerateCtr')
export class AccelerateCtr extends Component {
  private list!: Node;
  private icon!: Node;

  override onLoad(): void {
    this.list = this.node.getChildByName('list')!;
    this.icon = this.node.getChildByPath('showBtn/text')!;
    this.list.active = false;
    if (!isSpeedUnlocked(1)) getSpeedSettings().unlock(1);
    this.setState(getSpeedSettings().selected);
    // Keep this registered until the component is destroyed. The speed is also requested while the component is hidden,
    // for example when the next wave starts behind the open backpack.
    Notifier.changeCall(true, CallID.Fight_GetCutSelectSpeed, this.getCutSelectSpeed, this);
  }

  override onDestroy(): void {
    Notifier.changeCall(false, CallID.Fight_GetCutSelectSpeed, this.getCutSelectSpeed, this);
  }

  getCutSelectSpeed(): GameSpeedKey {
    return getSpeedSettings().selected;
  }

  checkUnlock(key: GameSpeedKey): boolean {
    return isSpeedUnlocked(key);
  }

  /** Click handler that opens or closes the list. */
  onOpen(): void {
    const { list } = this;
    if (list.active && list.opacity > MIN_OPEN_SPEED_LIST_OPACITY) {
      this.closeSpeedList();
      return;
    }
    this.updateSpeedOptions();
    list.setAttribute({ active: true, opacity: 0 });
    tween(list).stopLast().to(SPEED_LIST_FADE_SECONDS, { opacity: 255 }).start();
  }

  /** Click handler for the buttons in the list. `data` is the speed that the button selects. */
  onClick(_event: unknown, data: string): void {
    const key = Number(data) as GameSpeedKey;
    if (isSpeedUnlocked(key)) this.setState(key);
    else if (areSpeedsUnlockedPerRun()) {
      const args = MVC.openArgs().setParam({ ts: this, type: key });
      UIManager.Open('ui/ModeBackpackHero/M20_Pop_UnlockSpeed', args);
    } else this.unlockSpeedWithAd(key);
  }

  setUnlock(key: GameSpeedKey): void {
    getSpeedSettings().unlock(key);
    this.setState(key);
  }

  /** Sets the speed of the fight from now on. */
  setState(key: GameSpeedKey): void {
    getSpeedSettings().selected = key;
    Game.setGameSpeed(key);
    const [, path] = SPEED_ICON_PATHS.find(([speed]) => speed === key) ?? SPEED_ICON_PATHS[0];
    const sprite = this.icon.getComByChild(Sprite, 'num');
    if (sprite) Manager.loader.loadSpriteToSprit(path, sprite, this.node);
    tween(this.icon).stopLast().to(0.1, { scale: 1 }).to(0.2, { scale: SPEED_ICON_SCALE }).start();
    this.updateSpeedOptions();
    this.closeSpeedList();
  }

  private closeSpeedList(): void {
    tween(this.list).stopLast().to(SPEED_LIST_FADE_SECONDS, { opacity: 0 }).set({ active: false }).start();
  }

  /**
   * Marks locked speeds with an ad icon. The highest speed is only offered after double speed was unlocked with an ad.
   * It is never offered if speeds are unlocked per run.
   */
  private updateSpeedOptions(): void {
    const isPerRun = areSpeedsUnlockedPerRun();
    for (const [i, [key]] of SPEED_ICON_PATHS.entries()) {
      const icon = this.list.children[i].getChildByName('videoIcon');
      icon?.setActive(!isSpeedUnlocked(key));
      icon?.children[0]?.setActive(!isPerRun);
    }
    this.list.children[2].setActive(!isPerRun && getSpeedSettings().isUnlocked(2));
  }

  /** Offers a rewarded ad that unlocks the speed. The fight is paused during the ad. */
  private unlockSpeedWithAd(key: GameSpeedKey): void {
    this.report('click');
    pauseFight(this);
    Notifier.send(ListenID.Ad_ShowVideo, (code) => {
      if (code === VideoAdCode.SHOW_SUCCESS) return;
      endFightPause(this);
      if (code !== VideoAdCode.COMPLETE) return;
      this.report('success');
      getSpeedSettings().unlock(key);
      if (this.isValid) this.setState(key);
    });
  }

  private report(Type: string): void {
    const ADType = Notifier.call(CallID.Ad_VideoType);
    const fight = Notifier.call(CallID.Fight_GetCutGameData);
    Notifier.send(ListenID.Event_SendEvent, 'reward_btn', { Type, Scene: 'Accelerate', ADType, ...fight });
  }
}
