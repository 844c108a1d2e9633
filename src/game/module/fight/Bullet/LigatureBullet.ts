import { component } from '#engine';
import { BulletBase } from './BulletBase';
import type { BulletVo } from './BulletVo';

/** A mine that rays can connect to other mines. */
@component('LigatureBullet')
export class LigatureBullet extends BulletBase {
  readonly connect = new Set<BulletBase>();

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.connect.clear();
  }

  /** Other strong bullets have flames, but mines never do. */
  protected override get flameStyle(): null {
    return null;
  }
}
