import { component } from '#engine';
import { BulletBase } from './BulletBase';

/** Flies straight on. */
@component('Bullet')
export class Bullet extends BulletBase {
  protected override fly(dt: number): void {
    this.advance(dt);
    this.faceWay();
  }
}
