import { component } from '#engine';
import { Manager } from '#game/manager/Manager';
import { Monster } from './Monster';

const ELITE = 2;
const OUTLINE = 0.03;

/** A stronger monster, outlined. */
@component('MonsterElite')
export class MonsterElite extends Monster {
  protected override readonly flashLook = { strength: 0.5, fade: 0.05 };

  override init(): void {
    super.init();
    const width = this.monCfg.type === ELITE ? OUTLINE * Manager.vo.switchVo.shardAdapter : 0;
    this._mals?.setProperty('outlineWidth', width);
  }

  override isOffScreen(): boolean {
    return false;
  }
}
