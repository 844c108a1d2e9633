import type { BuffRow } from '#game/config/BuffCfg';
import { Cfg } from '#game/config/Cfg';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import type { RoleLvRow } from '#game/config/RoleLvCfg';
import type { ModeBackpackHeroModel } from '#game/module/lobby/ModeBackpackHeroModel';

/** Bonuses that depend on the hero's level. `column` is the `RoleLv` column that contains the amount. */
const HERO_LEVEL_BONUSES = [
  { id: 800001, name: '英雄血量属性加成', attribute: Attribute.hp, column: 'hprate' },
  { id: 800002, name: '英雄攻击属性加成', attribute: Attribute.roleatk, column: 'atkRate' },
  { id: 800003, name: '英雄回血百分比加成', attribute: Attribute.hpPer, column: 'healrate' },
  { id: 800004, name: '英雄回甲百分比加成', attribute: Attribute.shieldPer, column: 'armorRate' },
] as const;
/** Base ID of the buffs from supporting heroes. Each buff's ID is this number plus the attribute's number. */
const SUPPORTER_BUFF_ID_OFFSET = 800010;

const createPermanentBuff = (id: number, name: string, attribute: Attribute, amount: number): BuffRow => ({
  id,
  name,
  rarity: 1,
  type: 1,
  time: -1,
  ishideUI: 1,
  attr: [attribute],
  value: [[amount]],
});

/** Returns the `RoleLv` rows of the heroes that support the current one, at the levels that the player has reached. */
function getSupportingHeroLevelRows(
  mode: ModeBackpackHeroModel,
  currentHeroId: number,
): Readonly<RoleLvRow>[] {
  return mode.rVo.helplist
    .filter((roleId) => roleId !== currentHeroId)
    .flatMap((roleId) => {
      const lv = mode.getRoleLv(roleId);
      return Cfg.RoleLv.find({ roleId, lv }) ?? [];
    });
}

/**
 * Returns the buffs that the hero gets for his own level and for the levels of the supporting heroes. No table contains
 * these buffs, so they are created for each run.
 */
export function getHeroBuffs(mode: ModeBackpackHeroModel, row: Readonly<RoleLvRow>): BuffRow[] {
  const levelBuffs = HERO_LEVEL_BONUSES.filter(({ column }) => row[column]).map(
    ({ id, name, attribute, column }) => createPermanentBuff(id, name, attribute, row[column]),
  );
  const sumByAttribute = new Map<Attribute, number>();
  for (const { baseAtr } of getSupportingHeroLevelRows(mode, row.roleId)) {
    for (const [attribute, percent] of baseAtr) {
      sumByAttribute.set(attribute, (sumByAttribute.get(attribute) ?? 0) + percent / 100);
    }
  }
  return [
    ...levelBuffs,
    ...[...sumByAttribute].map(([attribute, sum]) =>
      createPermanentBuff(SUPPORTER_BUFF_ID_OFFSET + attribute, 'support', attribute, sum),
    ),
  ];
}

/** Returns the IDs of the talents that the hero gets from the supporting heroes. Each of them adds one talent. */
export const getSupportTalentIds = (mode: ModeBackpackHeroModel, currentHeroId: number): number[] =>
  getSupportingHeroLevelRows(mode, currentHeroId).flatMap(({ buff }) => buff.slice(0, 1));
