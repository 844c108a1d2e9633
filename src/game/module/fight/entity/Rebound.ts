/*
 * Shows a force field at the hero's position for the length of its animation clip. `init` hides
 * the node, `onFire` shows it and starts a countdown, and `onUpdate` hides it again when the time
 * is up.
 */
import { Animation, component } from '#engine';
import { BaseEntity } from './BaseEntity';
import { EntityType } from './EntityType';

/** A round force field that flashes at the hero's position. No prefab uses it. */
@component('Rebound')
export class Rebound extends BaseEntity {
  private secondsUntilHidden = 0;

  override init(): void {
    super.init();
    this.entityType = EntityType.Bomb;
    this.node.setActive(false);
  }

  onFire(): void {
    const hero = this.game?.mainRole;
    const field = this.node.children[0];
    const animation = field?.getComponent(Animation);
    if (!hero || !field) return;
    this.node.setActive(true);
    this.setPosition(hero.position);
    field.scale = 0.1;
    field.setContentSize(this.radius / 2, this.radius / 2);
    animation?.play();
    this.secondsUntilHidden = animation?.defaultClip?.duration ?? 0;
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (this.secondsUntilHidden <= 0) return;
    // With a clip of 0.5 and a `dt` of 0.2, the countdown goes 0.3, 0.1, -0.1, and the third
    // update hides the node.
    this.secondsUntilHidden -= dt;
    if (this.secondsUntilHidden <= 0) this.node.setActive(false);
  }
}
