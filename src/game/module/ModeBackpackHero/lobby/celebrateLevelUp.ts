import { type Component, type Node, type Skeleton, tween } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';

/** Plays the sound and the animations of a level-up: `target` bounces, and `lightEffect` is visible for a second. */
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
