import type { BuffRow } from '#game/config/BuffCfg';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { BuffId, RoleId } from '#game/config/ids';
import type { M20_PackBlockItem } from '../M20_PackBlockItem';
import type { M20Prop_Equip } from './M20Prop_Equip';

const BLADE_IDS = [1000, 1002, 1004, 1007, 1008, 1013, 1017, 1019, 1021];
const GUN_IDS = [1005, 1010, 1012];
const MAX_EXTRA_AURA_STACKS = 10;

/**
 * An aura is a buff that a piece of equipment gives to neighbouring equipment for one wave. The IDs of auras are
 * multiples of this factor. All other buffs have lower IDs.
 */
const AURA_ID_FACTOR = 10_000_000;
/**
 * ID of the aura that neighbouring spears give each other. The IDs of all other auras are multiples of
 * `AURA_ID_FACTOR`.
 */
const SPEAR_AURA_ID = 1_380_100;

export const isAuraId = (id: number): boolean => id > AURA_ID_FACTOR || id === SPEAR_AURA_ID;

type AuraFields = Pick<BuffRow, 'id' | 'name'> & Partial<BuffRow>;
const createAuraBuff = (row: AuraFields): BuffRow => ({
  rarity: 1,
  type: 3,
  time: -1,
  ishideUI: 1,
  attr: [-1],
  value: [[0]],
  ...row,
});

/** Auras that gloves and vests give to neighbouring equipment. Their amounts come from certain cards of the hero. */
const AURAS_UNLOCKED_BY_CARDS = [
  {
    giver: RoleId.Gloves,
    receivers: BLADE_IDS,
    cards: [BuffId.GlovesSpeedUpBlades, BuffId.GlovesSpeedUpBladesMore],
    sourceAttribute: Attribute.bagGridCd,
    attribute: Attribute.cd,
    row: { id: 102 * 10 ** 9, name: '手套相邻冷兵器', desc: '手套相邻冷兵器-CD光环属性' },
  },
  {
    giver: RoleId.Vest,
    receivers: GUN_IDS,
    cards: [BuffId.VestStrengthensGuns, BuffId.VestStrengthensGunsMore],
    sourceAttribute: Attribute.bagGridDam,
    attribute: Attribute.skilldam,
    row: { id: 112 * 10 ** 9, name: '背心相邻的枪械', desc: '背心相邻的枪械-伤害光环属性' },
  },
];

/** Auras that a ring gives to neighbouring weapons. Each aura requires that the ring has the buff in `buff`. */
const AURAS_FROM_RINGS = [
  {
    buff: BuffId.RingCritRate,
    sourceAttribute: Attribute.bagGridCritRate,
    attribute: Attribute.cirtrate,
    type: 1,
    desc: '戒指相邻的武器-暴击率光环属性',
  },
  {
    buff: BuffId.RingDamage,
    sourceAttribute: Attribute.bagGridDam,
    attribute: Attribute.skilldam,
    type: 3,
    desc: '戒指相邻的武器-伤害光环属性',
  },
  {
    buff: BuffId.RingCritDamage,
    sourceAttribute: Attribute.bagGridCritDam,
    attribute: Attribute.cirtdam,
    type: 1,
    desc: '戒指相邻的武器-暴击伤害光环属性',
  },
];

/**
 * Returns the equipment that would get buffs from `giver` if `giver` were on the given cells. The default is its
 * current position. If `isApplied` is true, also adds the buffs.
 */
export function previewOrApplyAuras(
  giver: M20Prop_Equip,
  cells: readonly M20_PackBlockItem[] | undefined,
  isApplied: boolean,
): Set<M20Prop_Equip> {
  const targets = new Set<M20Prop_Equip>();
  const heroBuffs = giver.role?.buffMgr;
  const neighbors = [...giver.getAroundEquip(cells)];
  const addTargets = (receivers: M20Prop_Equip[], aura: () => BuffRow) => {
    for (const receiver of receivers) {
      targets.add(receiver);
      if (isApplied) receiver.addBuffByData(aura());
    }
  };

  for (const { giver: id, receivers, cards, sourceAttribute, attribute, row } of AURAS_UNLOCKED_BY_CARDS) {
    if (giver.roleID !== id) continue;
    let amount = 0;
    heroBuffs?.getAttrByIDs(cards, (sums) => {
      amount = sums.getor(sourceAttribute, 0);
    });
    addTargets(
      neighbors.filter(({ roleID }) => receivers.includes(roleID)),
      () =>
        createAuraBuff({ ...row, attr: [attribute], value: [[amount]], isOverlay: MAX_EXTRA_AURA_STACKS }),
    );
  }

  const maxStackCount = 1 + (giver.buffMgr?.get(BuffId.StackingRingAuras) ? MAX_EXTRA_AURA_STACKS : 0);
  for (const { buff, sourceAttribute, attribute, type, desc } of AURAS_FROM_RINGS) {
    const auraBuff = giver.buffMgr?.get(buff);
    if (!auraBuff) continue;
    addTargets(
      neighbors.filter(({ isWeapon }) => isWeapon),
      () =>
        createAuraBuff({
          id: AURA_ID_FACTOR * buff,
          name: '戒指相邻的武器',
          desc,
          type,
          attr: [attribute],
          value: [[auraBuff.attrMap.getor(sourceAttribute, 0)]],
          isOverlay: maxStackCount,
        }),
    );
  }

  const spearCard = giver.roleID === RoleId.Spear ? heroBuffs?.get(BuffId.SpearsAttackTwice) : undefined;
  const spears = neighbors.filter(({ roleID }) => roleID === RoleId.Spear);
  if (spearCard && spears.length > 0) {
    const { attr, value, weight } = spearCard.cutVo;
    const name = '包中长矛如果相邻，相邻的长矛攻击时有概率二连发';
    addTargets([...spears, giver], () =>
      createAuraBuff({ id: SPEAR_AURA_ID, name, attr, value, weight, className: 'Buff_MaoMaoXL' }),
    );
  }
  return targets;
}

/** Removes all auras from a piece of equipment, because it may have other neighbours in the next wave. */
export function clearAuras({ buffMgr }: M20Prop_Equip): void {
  buffMgr?.forEach((buff) => {
    if (isAuraId(buff.ID)) buffMgr.clearBuff(buff);
  });
}
