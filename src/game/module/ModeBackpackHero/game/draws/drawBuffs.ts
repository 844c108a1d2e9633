import type { BuffRow } from '#game/config/BuffCfg';
import { Cfg } from '#game/config/Cfg';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { BuffId, RoleId } from '#game/config/ids';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import type { BuffCard } from '#game/module/fight/buff/cards';
import { ModeCfg } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import { equipArmor, PassType } from '../kinds';
import type { PackWorld } from '../PackWorld';

const { A, B, S } = GameSeting.RarityType;
const BETTER: readonly number[] = [B, A, S];
/** Cards that mean nothing without the ring. */
const FOR_RING = [BuffId.RingIsQuick, BuffId.SavesTwice];

/** They act when the pack opens again: in a run against the clock it never does. */
const AT_THE_PACK = [
  BuffId.OneRisesWhenFull,
  BuffId.MergesPay,
  BuffId.Interest,
  BuffId.SellsRow,
  BuffId.OneRises,
  BuffId.GreatCoinBags,
  BuffId.MoreLevelTwoToo,
];

/** Stronger blows of armour, which strikes in the chapters only: here it has no shots, and but for the ring no damage. */
function isIdle({ skillId, attr }: BuffRow): boolean {
  const armour = equipArmor.find((equipId) => skillId?.[0] === Cfg.EquipLv.find({ equipId })?.skill[0]);
  if (!armour) return false;
  return attr.includes(Attribute.barrageNum) || (armour !== RoleId.Ring && attr.includes(Attribute.skilldam));
}

/**
 * The cards of a level-up: what the home can still use, bound to the equipment that the player has. A video card may
 * come among them that a piece would only unlock at a higher level.
 */
export function drawBuffs(game: PackWorld, isAd = false, count = 3): BuffCard[] {
  const { mode, passType, packView } = game;
  const home = game.mainRole?.buffMgr;
  const fitted = mode.userEquipPack.fitted.map(({ id, lv }) => ({ equipId: Number(id), lv }));
  const placed = packView?.propList.arr ?? [];
  const skills = new Set([
    ...fitted.flatMap(({ equipId }) => Cfg.EquipLv.find({ equipId })?.skill ?? []),
    ...placed.map(({ prorSkillId }) => prorSkillId),
  ]);
  const locked = new Set(
    fitted.flatMap(({ equipId, lv }) =>
      Cfg.EquipLv.filter({ equipId })
        .filter((row) => row.lv > lv)
        .map(({ unlockBuff }) => unlockBuff),
    ),
  );
  const advanced = new Set(placed.filter(({ isMerge }) => isMerge).map(({ prorSkillId }) => prorSkillId));
  const hasRing = fitted.some(({ equipId }) => equipId === RoleId.Ring);

  const isOffered = (row: BuffRow): boolean => {
    const { id, skillId, isSelect } = row;
    if (isIdle(row) || (skillId && !skillId.some((skill) => skills.has(skill)))) return false;
    if (passType === PassType.ChallengeCoin && AT_THE_PACK.includes(id)) return false;
    if (FOR_RING.includes(id) && !hasRing) return false;
    const held = home?.get(id);
    return !held || (!held.isMaxLayer && isSelect !== 1);
  };

  let luck = 0;
  home?.use(BuffId.BetterCards, true, ({ cutVo }) => {
    luck = cutVo.value[0][0];
  });
  const { adBuffPool, norBuffPool } = mode.cardPool!;
  const [ids, weights] = isAd ? adBuffPool : norBuffPool;
  const cards: { id: number; w: number; isBound: boolean }[] = [];
  const unlocks: number[] = [];
  ids.forEach((id, i) => {
    const row = ModeCfg.Buff.get(id);
    if (!row || !isOffered(row)) return;
    if (locked.has(id)) {
      if (row.skillId?.some((skill) => advanced.has(skill))) unlocks.push(id);
      return;
    }
    const w = weights[i];
    if (w <= 0) return;
    cards.push({ id, w: w + (BETTER.includes(row.rarity) ? luck : 0), isBound: !!row.skillId });
  });

  const wanted = count + (home?.get(BuffId.MoreCards) ? 1 : 0);
  const drawn: BuffCard[] = GameUtil.weightGetList(cards, wanted).map(({ id }) => ({ id, isAd: 0 }));
  const { equipbuff } = Manager.vo.switchVo;
  const [, boundChance, unlockChance] = equipbuff.find(([kind]) => kind === passType) ?? equipbuff[0];
  const give = (id: number, price: 0 | 1) => {
    drawn.shift();
    drawn.push({ id, isAd: price });
  };
  if (unlocks.length > 0 && GameUtil.weight(unlockChance)) give(GameUtil.randomArr(unlocks)!, 1);
  const bound = cards.filter(({ isBound }) => isBound).map(({ id }) => id);
  const isBound = drawn.some(({ id, isAd: price }) => price || bound.includes(id));
  if (!isBound && bound.length > 0 && GameUtil.weight(boundChance)) give(GameUtil.randomArr(bound)!, 0);
  return drawn;
}
