import type { BuffRow } from '#game/config/BuffCfg';
import { Cfg } from '#game/config/Cfg';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import type { RoleLvRow } from '#game/config/RoleLvCfg';
import { HERO_LEVELS } from '../heroes/heroLevels';
import type { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';

/** What the columns of a hero's level add to the home. */
const BONUSES = [
  { id: 800001, name: '英雄血量属性加成', attribute: Attribute.hp, column: 'hprate' },
  { id: 800002, name: '英雄攻击属性加成', attribute: Attribute.roleatk, column: 'atkRate' },
  { id: 800003, name: '英雄回血百分比加成', attribute: Attribute.hpPer, column: 'healrate' },
  { id: 800004, name: '英雄回甲百分比加成', attribute: Attribute.shieldPer, column: 'armorRate' },
] as const;
/** The buffs of the heroes who support him, one for each attribute. */
const SUPPORT = 800010;

const lasting = (id: number, name: string, attribute: Attribute, amount: number): BuffRow => ({
  id,
  name,
  rarity: 1,
  type: 1,
  time: -1,
  ishideUI: 1,
  attr: [attribute],
  value: [[amount]],
});

/** The heroes who support the one that is played, each at his level. */
function supporters(mode: ModeBackpackHeroModel, played: number): Readonly<RoleLvRow>[] {
  return mode.rVo.helplist
    .filter((roleId) => roleId !== played)
    .flatMap((roleId) => {
      const lv = Math.min(mode.getRoleLv(roleId), HERO_LEVELS);
      return Cfg.RoleLv.find({ roleId, lv }) ?? [];
    });
}

/** What hero and supporters add by their levels. These are no rows of the table: each start makes them anew. */
export function heroBuffs(mode: ModeBackpackHeroModel, row: Readonly<RoleLvRow>): BuffRow[] {
  const own = BONUSES.filter(({ column }) => row[column]).map(({ id, name, attribute, column }) =>
    lasting(id, name, attribute, row[column]),
  );
  const sums = new Map<Attribute, number>();
  for (const { baseAtr } of supporters(mode, row.roleId)) {
    for (const [attribute, percent] of baseAtr) {
      sums.set(attribute, (sums.get(attribute) ?? 0) + percent / 100);
    }
  }
  return [
    ...own,
    ...[...sums].map(([attribute, sum]) => lasting(SUPPORT + attribute, 'support', attribute, sum)),
  ];
}

/** The talent that each supporter lends. */
export const supportTalents = (mode: ModeBackpackHeroModel, played: number): number[] =>
  supporters(mode, played).flatMap(({ buff }) => buff.slice(0, 1));
