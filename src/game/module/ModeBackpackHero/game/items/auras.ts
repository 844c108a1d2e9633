import type { BuffRow } from '#game/config/BuffCfg';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { BuffId, RoleId } from '#game/config/ids';
import type { M20_PackBlockItem } from '../M20_PackBlockItem';
import type { M20Prop_Equip } from './M20Prop_Equip';

const BLADES = [1000, 1002, 1004, 1007, 1008, 1013, 1017, 1019, 1021];
const GUNS = [1005, 1010, 1012];
const MORE = 10;

/** Above it are the buffs of neighbours: they hold for one wave. */
const AURAS = 10_000_000;
/** The spears' aura has a number of its own, below all others. */
const SPEAR_AURA = 1_380_100;

const isBesideGiver = (id: number): boolean => id > AURAS || id === SPEAR_AURA;

type Aura = Pick<BuffRow, 'id' | 'name'> & Partial<BuffRow>;
const lasting = (row: Aura): BuffRow => ({
  rarity: 1,
  type: 3,
  time: -1,
  ishideUI: 1,
  attr: [-1],
  value: [[0]],
  ...row,
});

/** What cards of the home give to neighbours of a piece. */
const FROM_CARDS = [
  {
    giver: RoleId.Gloves,
    takers: BLADES,
    cards: [BuffId.GlovesQuicken, BuffId.GlovesQuickenMore],
    gift: Attribute.bagGridCd,
    attribute: Attribute.cd,
    row: { id: 102 * 10 ** 9, name: '手套相邻冷兵器', desc: '手套相邻冷兵器-CD光环属性' },
  },
  {
    giver: RoleId.Vest,
    takers: GUNS,
    cards: [BuffId.VestStrengthens, BuffId.VestStrengthensMore],
    gift: Attribute.bagGridDam,
    attribute: Attribute.skilldam,
    row: { id: 112 * 10 ** 9, name: '背心相邻的枪械', desc: '背心相邻的枪械-伤害光环属性' },
  },
];

/** What a piece gives by buffs of its own, to weapons. */
const FROM_RINGS = [
  {
    buff: BuffId.RingCritRate,
    gift: Attribute.bagGridCritRate,
    attribute: Attribute.cirtrate,
    type: 1,
    desc: '戒指相邻的武器-暴击率光环属性',
  },
  {
    buff: BuffId.RingDamage,
    gift: Attribute.bagGridDam,
    attribute: Attribute.skilldam,
    type: 3,
    desc: '戒指相邻的武器-伤害光环属性',
  },
  {
    buff: BuffId.RingCritDamage,
    gift: Attribute.bagGridCritDam,
    attribute: Attribute.cirtdam,
    type: 1,
    desc: '戒指相邻的武器-暴击伤害光环属性',
  },
];

/** Whom the piece strengthens by lying beside them, or would from these cells. In a wave it does. */
export function spreadAuras(
  giver: M20Prop_Equip,
  cells: readonly M20_PackBlockItem[] | undefined,
  isApplied: boolean,
): Set<M20Prop_Equip> {
  const reached = new Set<M20Prop_Equip>();
  const home = giver.role?.buffMgr;
  const around = [...giver.getAroundEquip(cells)];
  const give = (takers: M20Prop_Equip[], aura: () => BuffRow) => {
    for (const taker of takers) {
      reached.add(taker);
      if (isApplied) taker.addBuffByData(aura());
    }
  };

  for (const { giver: id, takers, cards, gift, attribute, row } of FROM_CARDS) {
    if (giver.roleID !== id) continue;
    let amount = 0;
    home?.getAttrByIDs(cards, (sums) => {
      amount = sums.getor(gift, 0);
    });
    give(
      around.filter(({ roleID }) => takers.includes(roleID)),
      () => lasting({ ...row, attr: [attribute], value: [[amount]], isOverlay: MORE }),
    );
  }

  const layers = 1 + (giver.buffMgr?.get(BuffId.MoreLayers) ? MORE : 0);
  for (const { buff, gift, attribute, type, desc } of FROM_RINGS) {
    const held = giver.buffMgr?.get(buff);
    if (!held) continue;
    give(
      around.filter(({ isWeapon }) => isWeapon),
      () =>
        lasting({
          id: AURAS * buff,
          name: '戒指相邻的武器',
          desc,
          type,
          attr: [attribute],
          value: [[held.attrMap.getor(gift, 0)]],
          isOverlay: layers,
        }),
    );
  }

  const card = giver.roleID === RoleId.Spear ? home?.get(BuffId.SpearPair) : undefined;
  const spears = around.filter(({ roleID }) => roleID === RoleId.Spear);
  if (card && spears.length > 0) {
    const { attr, value, weight } = card.cutVo;
    const name = '包中长矛如果相邻，相邻的长矛攻击时有概率二连发';
    give([...spears, giver], () =>
      lasting({ id: SPEAR_AURA, name, attr, value, weight, className: 'Buff_MaoMaoXL' }),
    );
  }
  return reached;
}

/** Its neighbours may be others in the next wave. */
export function clearAuras({ buffMgr }: M20Prop_Equip): void {
  buffMgr?.forEach((buff) => {
    if (isBesideGiver(buff.ID)) buffMgr.clearBuff(buff);
  });
}
