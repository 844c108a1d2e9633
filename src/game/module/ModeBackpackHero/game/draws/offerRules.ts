import { Cfg } from '#game/config/Cfg';
import { RoleKind } from '#game/config/RoleUnlockCfg';
import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';
import { equipWeapon, VIDEO_LEVEL } from '../kinds';
import { isPiece, type OfferDraw, type Row, shapeOf, sizeOf } from './OfferDraw';

const isPlain = (row: Row): boolean => row.lv === 1 && !isPiece(row);

/** In the first waves sometimes the same piece twice or three times, to merge it. */
function twins(draw: OfferDraw): void {
  const { level, wave, offers, placed } = draw;
  const rows = Manager.vo.switchVo.Lv1EquipAppear;
  const rule = rows.find(([each, from, before]) => each === level && from <= wave && wave < before);
  if (!rule || !GameUtil.weight(rule[3])) return;
  const equipId = GameUtil.weight(rule[4]) ? draw.anyFitted : GameUtil.randomArr(placed)?.roleCfg.id;
  const row = draw.rowAt(equipId, 1);
  for (let left = GameUtil.random(2, 4); row && left > 0; left--) {
    const at = offers.findIndex((offer) => isPlain(offer) && offer.equipId !== row.equipId);
    if (at >= 0) offers[at] = row;
  }
}

/** Something of level 3, which will ask for a video: best of all a piece with advanced forms. */
function greatPiece(draw: OfferDraw): void {
  const { isAd, wave, game, placed, fitted } = draw;
  const [isOn, from, , chance, advancedChance] = Manager.vo.switchVo.Lv3EquipAppear;
  if (isAd || !isOn || wave < from || game.rVo.Lv3EquipAppear <= 0 || !GameUtil.weight(chance)) return;
  const advanced = GameUtil.randomArr(fitted.filter((id) => game.mode.canMergeEquip.includes(id)));
  const held = GameUtil.randomArr(placed.filter(({ mergeCfg }) => mergeCfg.lv === 3));
  const row =
    advanced !== undefined && GameUtil.weight(advancedChance)
      ? draw.rowAt(advanced, 3)
      : (held?.mergeCfg ?? draw.rowAt(draw.anyFitted, 3));
  draw.replace(row, (offer) => !isPiece(offer));
}

/** Beside a large piece for the pack, equipment that lies well on it. */
function match(draw: OfferDraw): void {
  const { offers, fitted } = draw;
  const [chance, betterChance] = Manager.vo.switchVo.fit3GridEquip;
  const large = offers.findIndex((row) => sizeOf(row) === 3);
  if (large < 0 || offers.length < 2 || !GameUtil.weight(chance)) return;
  const id = Cfg.RoleUnlock.find({ type: RoleKind.Equipment, grid: shapeOf(offers[large]) })?.id;
  if (id === undefined || !fitted.includes(id)) return;
  const at = GameUtil.randomArr([0, 1, 2].filter((place) => place !== large && place < offers.length))!;
  offers[at] = draw.rowAt(id, GameUtil.weight(betterChance) ? 2 : 1) ?? offers[at];
}

/** Where gems don't come among the other offers: sometimes one beside them. */
function gemBeside(draw: OfferDraw): void {
  const { level, wave, offers, gemPool } = draw;
  const { gemAppearSwitch, gemAppearBegin, gemAppearWeight } = Manager.vo.switchVo;
  const rule = gemAppearBegin.find(([each, from]) => each === level && wave >= from) ?? gemAppearBegin.at(-1);
  if (gemAppearSwitch || !rule || !GameUtil.weightFloat(rule[4])) return;
  const bonus = gemAppearWeight.find(([each, after, upTo]) => each === level && after < wave && wave <= upTo);
  const [ids, weights] = gemPool;
  const gems = ids.flatMap((id, i) => {
    const row = Cfg.EquipMergeLv.get(id)!;
    const { rarity } = Cfg.RoleUnlock.get(row.equipId)!;
    return draw.mayGiveGem(row, rarity) ? { row, w: weights[i] + (bonus?.[rarity] ?? 0) } : [];
  });
  const gem = GameUtil.weightGetValue(gems);
  if (gem) offers.push(gem.row);
}

/** A video is worth it: something of level 2 or 3 … */
function betterForVideo(draw: OfferDraw): void {
  if (!draw.isAd || draw.offers.some((row) => row.lv >= 2)) return;
  const [, , two, three] = Manager.vo.switchVo.adRefreshEquip;
  const held = (lv: number) =>
    GameUtil.randomArr(draw.panel.allList.filter(({ mergeCfg }) => mergeCfg.lv === lv))?.mergeCfg;
  const lv = GameUtil.weightFloat(two / (two + three)) ? 2 : 3;
  draw.replace(held(2) ?? held(3) ?? draw.rowAt(draw.anyFitted, lv), isPlain);
}

/** … and a piece for the pack. */
function pieceForVideo(draw: OfferDraw): void {
  const { isAd, isWithoutPieces, offers, room } = draw;
  const [, chance] = Manager.vo.switchVo.adRefreshEquip;
  if (!isAd || isWithoutPieces || offers.some((row) => sizeOf(row) > 1) || !GameUtil.weightFloat(chance))
    return;
  const pieces = Cfg.EquipMergeLv.getArray().filter((row) => sizeOf(row) > 1 && room.includes(shapeOf(row)));
  draw.replace(GameUtil.randomArr(pieces), isPlain);
}

/** Without a weapon nobody can start a wave: one that has room in the pack, and asks for no video. */
function weapon(draw: OfferDraw): void {
  const { offers, placed, fitted } = draw;
  const isWeapon = ({ equipId }: Row) => equipWeapon.includes(equipId);
  const isOfUse = (row: Row) => isWeapon(row) && row.lv < VIDEO_LEVEL && draw.fitsInPack(row);
  if (placed.some(({ mergeCfg }) => isWeapon(mergeCfg)) || offers.some(isOfUse)) return;
  const weapons = fitted.flatMap((id) => draw.rowAt(id, 1) ?? []).filter(isOfUse);
  draw.replace(GameUtil.randomArr(weapons) ?? draw.rowAt(equipWeapon[0], 1), isPlain);
}

/** In this order. */
export const offerRules: readonly ((draw: OfferDraw) => void)[] = [
  twins,
  greatPiece,
  match,
  gemBeside,
  betterForVideo,
  pieceForVideo,
  weapon,
];
