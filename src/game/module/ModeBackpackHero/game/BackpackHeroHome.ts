import { component } from '#engine';
import type { RoleLvRow } from '#game/config/RoleLvCfg';
import { Role } from '#game/module/fight/entity/Role';
import type { BackHeroProp } from './BackHeroProp';
import { PropType } from './kinds';
import type { PackWorld } from './PackWorld';
import type { PackEquip } from './pack';

/** Whom the run defends. His life is one with that of all equipment in the pack. */
@component('BackpackHeroHome')
export class BackpackHeroHome extends Role {
  declare petList: BackHeroProp[];
  /** Revives so far. */
  reliveNum = 0;
  lvCfg!: Readonly<RoleLvRow>;

  override get game(): PackWorld {
    return super.game as PackWorld;
  }

  /** The equipment in the pack, in the order in which it was placed. */
  get equipList(): PackEquip[] {
    const items = this.game.packView?.propList.arr ?? [];
    return items.filter(({ propType }) => propType === PropType.MergeEquipment) as PackEquip[];
  }

  get curAllHp(): number {
    return this.equipList.reduce((sum, { curHp }) => sum + curHp, this.curHp);
  }

  /** Of the home and all equipment: what buffs and skills reckon with. */
  override get maxAllHp(): number {
    return this.equipList.reduce((sum, { property }) => sum + (property?.cut.hp ?? 0), super.maxAllHp);
  }
}
