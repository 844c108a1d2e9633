import { Component, component, type Node, Sprite, tween } from '#engine';
import { CallID } from '#game/CallID';
import { holdFight, releaseFight } from '#game/framework/fightHold';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import type { SpeedKey } from '#game/module/fight/world/speed';
import { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { isPerRun, isUnlocked, speedChoice } from './speedChoice';

/** Signs of the speeds, in the order of the list's rows. */
const SIGNS: [key: SpeedKey, sign: string][] = [
  [1, 'img/lobby/mokw_img_yibei_01'],
  [2, 'img/lobby/mokw_img_erbei_01'],
  [4, 'img/lobby/mokw_img_sibei_01'],
];
const FADE_SECONDS = 0.1;
/** Above it the list counts as open. */
const SHOWN = 200;
/** Scale of the sign on its button. */
const SIGN_SCALE = 0.6;

/** The HUD's control with which the player chooses the speed of the fight; the faster ones have to be unlocked. */
@component('AccelerateCtr')
export class AccelerateCtr extends Component {
  private list!: Node;
  private sign!: Node;

  override onLoad(): void {
    this.list = this.node.getChildByName('list')!;
    this.sign = this.node.getChildByPath('showBtn/text')!;
    this.list.active = false;
    if (!isUnlocked(1)) speedChoice().add(1);
    this.setState(speedChoice().chosen);
    // It answers while it is hidden, too: behind the open pack, the next wave asks.
    Notifier.changeCall(true, CallID.Fight_GetCutSelectSpeed, this.getCutSelectSpeed, this);
  }

  override onDestroy(): void {
    Notifier.changeCall(false, CallID.Fight_GetCutSelectSpeed, this.getCutSelectSpeed, this);
  }

  getCutSelectSpeed(): SpeedKey {
    return speedChoice().chosen;
  }

  checkUnlock(key: SpeedKey): boolean {
    return isUnlocked(key);
  }

  /** Opens or closes the list. */
  onOpen(): void {
    const { list } = this;
    if (list.active && list.opacity > SHOWN) {
      this.closeList();
      return;
    }
    this.showRows();
    list.setAttribute({ active: true, opacity: 0 });
    tween(list).stopLast().to(FADE_SECONDS, { opacity: 255 }).start();
  }

  /** The rows' buttons name their speed. */
  onClick(_event: unknown, data: string): void {
    const key = Number(data) as SpeedKey;
    if (isUnlocked(key)) this.setState(key);
    else if (isPerRun()) {
      const args = MVC.openArgs().setParam({ ts: this, type: key });
      UIManager.Open('ui/ModeBackpackHero/M20_Pop_UnlockSpeed', args);
    } else this.askVideo(key);
  }

  setUnlock(key: SpeedKey): void {
    speedChoice().add(key);
    this.setState(key);
  }

  /** The fight runs at this speed from now on. */
  setState(key: SpeedKey): void {
    speedChoice().chosen = key;
    Game.setGameSpeed(key);
    const [, path] = SIGNS.find(([speed]) => speed === key) ?? SIGNS[0];
    const picture = this.sign.getComByChild(Sprite, 'num');
    if (picture) Manager.loader.loadSpriteToSprit(path, picture, this.node);
    tween(this.sign).stopLast().to(0.1, { scale: 1 }).to(0.2, { scale: SIGN_SCALE }).start();
    this.showRows();
    this.closeList();
  }

  private closeList(): void {
    tween(this.list).stopLast().to(FADE_SECONDS, { opacity: 0 }).set({ active: false }).start();
  }

  /** Locked speeds show a video's mark. The fastest comes after the second one, and never within a run. */
  private showRows(): void {
    const perRun = isPerRun();
    for (const [i, [key]] of SIGNS.entries()) {
      const icon = this.list.children[i].getChildByName('videoIcon');
      icon?.setActive(!isUnlocked(key));
      icon?.children[0]?.setActive(!perRun);
    }
    this.list.children[2].setActive(!perRun && speedChoice().has(2));
  }

  /** The fight waits for the video. */
  private askVideo(key: SpeedKey): void {
    this.report('click');
    holdFight(this);
    Notifier.send(ListenID.Ad_ShowVideo, (code) => {
      if (code === VideoAdCode.SHOW_SUCCESS) return;
      releaseFight(this);
      if (code !== VideoAdCode.COMPLETE) return;
      this.report('success');
      speedChoice().add(key);
      if (this.isValid) this.setState(key);
    });
  }

  private report(Type: string): void {
    const ADType = Notifier.call(CallID.Ad_VideoType);
    const fight = Notifier.call(CallID.Fight_GetCutGameData);
    Notifier.send(ListenID.Event_SendEvent, 'reward_btn', { Type, Scene: 'Accelerate', ADType, ...fight });
  }
}
