import { type Component, type Node, type Skeleton, tween } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';

/** Something has risen a level: it jumps in a light that goes out after a second. */
export function celebrate(owner: Component, light: Skeleton, risen: Node): void {
  Manager.audio.playAudio(SoundDefine.lvup);
  light.node.active = true;
  light.setAnimation(0, 'animation', false);
  owner.unscheduleAllCallbacks();
  owner.scheduleOnce(() => {
    light.node.active = false;
  }, 1);
  tween(risen).stopLast().to(0.1, { scale: 1.2 }).to(0.3, { scale: 1 }, { easing: 'backOut' }).start();
}
