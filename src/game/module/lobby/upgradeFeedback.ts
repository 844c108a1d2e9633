import { type Component, type Node, type Skeleton, tween } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';

const MISSING_GOODS_VIEW_PATH = 'ui/ModeBackpackHero/M20_Pop_Insufficient_Props_Tips';

/**
 * Plays the sound and the animations of a level-up: `lightEffect` is visible for a second, and `target` bounces.
 * Afterwards, the scale of `target` is 1.
 */
export function celebrateLevelUp(owner: Component, lightEffect: Skeleton, target: Node): void {
  Manager.audio.playAudio(SoundDefine.lvup);
  lightEffect.node.active = true;
  lightEffect.setAnimation(0, 'animation', false);
  owner.unscheduleAllCallbacks();
  owner.scheduleOnce(() => {
    lightEffect.node.active = false;
  }, 1);
  tween(target).stopLast().to(0.1, { scale: 1.2 }).to(0.3, { scale: 1 }, { easing: 'backOut' }).start();
}

/**
 * Tells the player which goods are missing for an upgrade. Does nothing while `lightEffect` still celebrates the
 * previous upgrade, because the player has probably tapped the button once too often.
 */
export function showMissingGoods(currencyType: number, lightEffect: Skeleton): void {
  if (lightEffect.node.active) return;
  UIManager.OpenInQueue(MISSING_GOODS_VIEW_PATH, MVC.openArgs().setParam({ currencyType }));
}
