import { GameatrDefine } from '#game/config/GameatrDefine';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Mgr } from '../hurt/Mgr';
import { type AttributeKey, type Attributes, DefaultData } from './attributes';

const KEYS = Object.keys(DefaultData) as AttributeKey[];
const NOTHING = Object.fromEntries(KEYS.map((key) => [key, 0])) as unknown as Attributes;

/** The attributes of one life of an entity: what its row gives, and what its buffs make of that. */
export class Vo {
  readonly base: Attributes = { ...DefaultData };
  /** The current ones, which everybody reads. */
  readonly cut: Attributes = { ...DefaultData };
  /** Added to the base before buffs. */
  readonly extra: Attributes = { ...NOTHING };

  /** The entity gets a hurt manager along with it. */
  constructor(
    readonly ower: OrganismBase,
    row: Partial<Attributes> = DefaultData,
  ) {
    this.set(row);
    ower.hurtMgr = new Mgr(ower);
  }

  /** Takes over the row's attributes and leaves its other columns; `updateVo` makes them count. */
  set(row: Partial<Attributes> = DefaultData): this {
    for (const key of KEYS) {
      const value = row[key];
      if (value !== undefined) this.base[key] = this.cut[key] = value;
    }
    return this;
  }

  /** Works out the current attributes from the buffs, and with them the owner's pace and size. */
  updateVo(): void {
    const { base, extra, cut, ower } = this;
    cut.speed = Math.max(0, (base.speed + extra.speed) * (1 + this.buffs(GameatrDefine.movespeed)));
    cut.hp = (base.hp + extra.hp) * (1 + this.buffs(GameatrDefine.hp));
    cut.atk =
      (base.atk + extra.atk + this.buffs(GameatrDefine.roleatkval)) * (1 + this.buffs(GameatrDefine.roleatk));
    cut.crit = base.crit + extra.crit + this.buffs(GameatrDefine.cirtrate);
    cut.CritNum = (base.CritNum + extra.CritNum) * (1 + this.buffs(GameatrDefine.cirtdam));
    ower.maxSpeed = cut.speed;
    ower.node.scale = ower.settingScale * (1 + this.buffs(GameatrDefine.modeScale));
  }

  private buffs(attribute: GameatrDefine): number {
    return this.ower.buffMgr?.getAttr(attribute) ?? 0;
  }
}
