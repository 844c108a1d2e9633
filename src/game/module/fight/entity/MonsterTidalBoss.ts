import { component, type Size } from '#engine';
import { MonsterTidal } from './MonsterTidal';

/** A lane monster with a life bar as wide as its body. */
@component('MonsterTidalBoss')
export class MonsterTidalBoss extends MonsterTidal {
  override init(): void {
    super.init();
    this.game?.createLifeBar(this, { scale: this.monCfg.Scale });
  }

  /** The bar floats above the whole body, not the collider. */
  override onNewSize(size: Size): void {
    super.onNewSize(size);
    this._haedPosition.y *= 1.1 / this.colliderScaleSet.h;
  }
}
