import { component, Skeleton } from '#engine';
import { Bullet } from './Bullet';

/** A bullet that disappears when its skeleton's animation ends. */
@component('SkeletonBullet')
export class SkeletonBullet extends Bullet {
  override onEnable(): void {
    super.onEnable();
    const skeleton = this.node.getComponentInChildren(Skeleton);
    if (!skeleton) return;
    skeleton.setCompletionListener(() => this.setDead());
    skeleton.setAnimation(0, skeleton.defaultAnimation, skeleton.loop);
  }
}
