import { component } from '#engine';
import { MonsterKind } from '#game/config/MonsterCfg';
import { Manager } from '#game/manager/Manager';
import { Monster } from './Monster';

const OUTLINE = 0.03;

/** A stronger monster, outlined. */
@component('MonsterElite')
export class MonsterElite extends Monster {
  protected override readonly flashLook = { strength: 0.5, fade: 0.05 };

  override init(): void {
    super.init();
    const width = this.monCfg.type === MonsterKind.Elite ? OUTLINE * Manager.vo.switchVo.shardAdapter : 0;
    this._mals?.setProperty('outlineWidth', width);
  }

  override isOffScreen(): boolean {
    return false;
  }
}
