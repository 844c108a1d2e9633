import { component } from '#engine';
import { BulletBase } from './BulletBase';
import type { BulletVo } from './BulletVo';

/** A mine that is linked with others by rays. */
@component('LigatureBullet')
export class LigatureBullet extends BulletBase {
  readonly connect = new Set<BulletBase>();

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.connect.clear();
  }

  /** It lies in wait. */
  protected override get flames(): null {
    return null;
  }
}
