import { GameatrDefine } from '#game/config/GameatrDefine';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Mgr } from '../hurt/Mgr';
import { type AttributeKey, type Attributes, DefaultData } from './attributes';

const ATTRIBUTE_KEYS = Object.keys(DefaultData) as AttributeKey[];
const ZERO_ATTRIBUTES = Object.fromEntries(ATTRIBUTE_KEYS.map((key) => [key, 0])) as unknown as Attributes;

/** The attributes of an entity: the values from its table row, and the current values with all buffs. */
export class Vo {
  readonly base: Attributes = { ...DefaultData };
  /** The current values, including all bonuses. Other code reads these values. */
  readonly cut: Attributes = { ...DefaultData };
  /** Bonuses that are added to the base values before the buffs are applied. */
  readonly extra: Attributes = { ...ZERO_ATTRIBUTES };

  /** Takes the base values from a table row, and creates the manager that handles hits on the entity. */
  constructor(
    readonly ower: OrganismBase,
    row: Partial<Attributes> = DefaultData,
  ) {
    this.set(row);
    ower.hurtMgr = new Mgr(ower);
  }

  /**
   * Takes the attributes from a table row and ignores its other columns. Call `updateVo` afterwards to apply the buffs.
   */
  set(row: Partial<Attributes> = DefaultData): this {
    for (const key of ATTRIBUTE_KEYS) {
      const value = row[key];
      if (value !== undefined) this.base[key] = this.cut[key] = value;
    }
    return this;
  }

  /** Calculates the current attributes from the base values and the buffs, and updates the entity's speed and scale. */
  updateVo(): void {
    const { base, extra, cut, ower } = this;
    cut.speed = Math.max(0, (base.speed + extra.speed) * (1 + this.getBuffBonus(GameatrDefine.movespeed)));
    cut.hp = (base.hp + extra.hp) * (1 + this.getBuffBonus(GameatrDefine.hp));
    cut.atk =
      (base.atk + extra.atk + this.getBuffBonus(GameatrDefine.roleatkval)) *
      (1 + this.getBuffBonus(GameatrDefine.roleatk));
    cut.crit = base.crit + extra.crit + this.getBuffBonus(GameatrDefine.cirtrate);
    cut.CritNum = (base.CritNum + extra.CritNum) * (1 + this.getBuffBonus(GameatrDefine.cirtdam));
    ower.maxSpeed = cut.speed;
    ower.node.scale = ower.settingScale * (1 + this.getBuffBonus(GameatrDefine.modeScale));
  }

  private getBuffBonus(attribute: GameatrDefine): number {
    return this.ower.buffMgr?.getAttr(attribute) ?? 0;
  }
}
