import { component } from '#engine';
import { MonsterType } from '#game/config/MonsterCfg';
import { Manager } from '#game/manager/Manager';
import { Monster } from './Monster';

const ELITE_OUTLINE_WIDTH_FACTOR = 0.03;

/** A stronger monster with an outline. */
@component('MonsterElite')
export class MonsterElite extends Monster {
  protected override readonly hitFlashSettings = { strength: 0.5, fade: 0.05 };

  override init(): void {
    super.init();
    const width =
      this.monCfg.type === MonsterType.Elite
        ? ELITE_OUTLINE_WIDTH_FACTOR * Manager.vo.switchVo.shardAdapter
        : 0;
    this._mals?.setProperty('outlineWidth', width);
  }

  override isOffScreen(): boolean {
    return false;
  }
}
