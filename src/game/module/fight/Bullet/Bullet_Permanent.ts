import { component } from '#engine';
import { State } from '#game/fsm/State';
import { BulletBase } from './BulletBase';

/** A weapon that exists for the whole fight, such as a hook on a chain. It only deals damage while it attacks. */
@component('Bullet_Permanent')
export class Bullet_Permanent extends BulletBase {
  private tag = State.Type.IDLE;

  override get cutStateTag(): State.Type {
    return this.tag;
  }

  attack(): void {
    this.setAttacking(true);
  }

  idle(): void {
    this.setAttacking(false);
  }

  private setAttacking(on: boolean): void {
    this.tag = on ? State.Type.ATTACK : State.Type.IDLE;
    this.collider?.setActive(on);
    for (const part of this.colliders ?? []) part.setActive(on);
  }
}
