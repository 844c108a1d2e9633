import { Cfg } from '#game/config/Cfg';
import { RoleType } from '#game/config/RoleUnlockCfg';
import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';
import { equipWeapon, MIN_MERGE_LEVEL_REQUIRING_AD } from '../definitions';
import { addsGridCells, getAddedCellCount, getShapeId, type MergeRow, type OfferPicker } from './OfferPicker';

/** Whether the offer is neither a better item nor a grid piece of two or more cells. */
const isReplaceableOffer = (row: MergeRow): boolean => row.lv === 1 && getAddedCellCount(row) < 2;

/** In the first waves, sometimes offers two or three identical pieces of equipment, which can be merged. */
function randomlyOfferIdenticalEquipment(selection: OfferPicker): void {
  const { level, wave, offers, placedEquipment } = selection;
  const rows = Manager.vo.switchVo.Lv1EquipAppear;
  const rule = rows.find(([rowLevel, from, before]) => rowLevel === level && from <= wave && wave < before);
  if (!rule || !GameUtil.weight(rule[3])) return;
  const equipId = GameUtil.weight(rule[4])
    ? selection.pickRandomEquipmentId()
    : GameUtil.randomArr(placedEquipment)?.roleCfg.id;
  const row = selection.findMergeRow(equipId, 1);
  for (let left = GameUtil.random(2, 4); row && left > 0; left--) {
    const index = offers.findIndex((offer) => isReplaceableOffer(offer) && offer.equipId !== row.equipId);
    if (index >= 0) offers[index] = row;
  }
}

/**
 * Sometimes offers equipment of merge level 3, which requires a rewarded ad. Equipment with advanced variants is
 * preferred.
 */
function randomlyOfferLevel3Equipment(selection: OfferPicker): void {
  const { isAd, wave, game, placedEquipment, chosenEquipmentIds } = selection;
  const [isOn, from, , chance, advancedChance] = Manager.vo.switchVo.Lv3EquipAppear;
  if (isAd || !isOn || wave < from || game.rVo.Lv3EquipAppear <= 0 || !GameUtil.weight(chance)) return;
  const advancedId = GameUtil.randomArr(
    chosenEquipmentIds.filter((id) => game.mode.canMergeEquip.includes(id)),
  );
  const ownedItem = GameUtil.randomArr(placedEquipment.filter(({ mergeCfg }) => mergeCfg.lv === 3));
  const row =
    advancedId !== undefined && GameUtil.weight(advancedChance)
      ? selection.findMergeRow(advancedId, 3)
      : (ownedItem?.mergeCfg ?? selection.findMergeRow(selection.pickRandomEquipmentId(), 3));
  selection.replace(row, (offer) => !addsGridCells(offer));
}

/** If there is a large grid piece among the offers, sometimes also offers equipment of the same shape. */
function randomlyOfferMatchingEquipment(selection: OfferPicker): void {
  const { offers, chosenEquipmentIds } = selection;
  const [chance, betterChance] = Manager.vo.switchVo.fit3GridEquip;
  const largePieceIndex = offers.findIndex((row) => getAddedCellCount(row) === 3);
  if (largePieceIndex < 0 || offers.length < 2 || !GameUtil.weight(chance)) return;
  const id = Cfg.RoleUnlock.find({ type: RoleType.Equipment, grid: getShapeId(offers[largePieceIndex]) })?.id;
  if (id === undefined || !chosenEquipmentIds.includes(id)) return;
  const index = GameUtil.randomArr([0, 1, 2].filter((i) => i !== largePieceIndex && i < offers.length))!;
  offers[index] = selection.findMergeRow(id, GameUtil.weight(betterChance) ? 2 : 1) ?? offers[index];
}

/** Sometimes adds a gem. Does nothing if `gemAppearSwitch` already allows gems among the normal offers. */
function randomlyOfferGem(selection: OfferPicker): void {
  const { level, wave, offers, gemPool, gemWeightRule } = selection;
  const { gemAppearSwitch, gemAppearBegin } = Manager.vo.switchVo;
  const rule =
    gemAppearBegin.find(([rowLevel, from]) => rowLevel === level && wave >= from) ?? gemAppearBegin.at(-1);
  if (gemAppearSwitch || !rule || !GameUtil.weightFloat(rule[4])) return;
  const [ids, weights] = gemPool;
  const gems = ids.flatMap((id, i) => {
    const row = Cfg.EquipMergeLv.get(id)!;
    const { rarity } = Cfg.RoleUnlock.get(row.equipId)!;
    return selection.canOfferGem(row, rarity) ? { row, w: weights[i] + (gemWeightRule?.[rarity] ?? 0) } : [];
  });
  const gem = GameUtil.weightGetValue(gems);
  if (gem) offers.push(gem.row);
}

/** Makes sure that the offers after a rewarded ad include an item of merge level 2 or 3. */
function ensureHighLevelOffer(selection: OfferPicker): void {
  if (!selection.isAd || selection.offers.some((row) => row.lv >= 2)) return;
  const [, , level2Weight, level3Weight] = Manager.vo.switchVo.adRefreshEquip;
  const pickOwnedItem = (lv: number) =>
    GameUtil.randomArr(selection.packView.allList.filter(({ mergeCfg }) => mergeCfg.lv === lv))?.mergeCfg;
  const lv = GameUtil.weightFloat(level2Weight / (level2Weight + level3Weight)) ? 2 : 3;
  selection.replace(
    pickOwnedItem(2) ?? pickOwnedItem(3) ?? selection.findMergeRow(selection.pickRandomEquipmentId(), lv),
    isReplaceableOffer,
  );
}

/** Usually adds a grid piece of two or more cells to the offers after a rewarded ad. */
function randomlyOfferGridPiece(selection: OfferPicker): void {
  const { isAd, excludesGridPieces, offers, fittingGridPieceShapes } = selection;
  const [, chance] = Manager.vo.switchVo.adRefreshEquip;
  if (
    !isAd ||
    excludesGridPieces ||
    offers.some((row) => getAddedCellCount(row) > 1) ||
    !GameUtil.weightFloat(chance)
  )
    return;
  const pieces = Cfg.EquipMergeLv.getArray().filter(
    (row) => getAddedCellCount(row) > 1 && fittingGridPieceShapes.includes(getShapeId(row)),
  );
  selection.replace(GameUtil.randomArr(pieces), isReplaceableOffer);
}

/**
 * Makes sure that the offers include a weapon if there is none in the backpack, because a wave can't start without one.
 * The weapon has to fit into the backpack, and must not require a rewarded ad.
 */
function ensureWeaponOffer(selection: OfferPicker): void {
  const { offers, placedEquipment, chosenEquipmentIds } = selection;
  const isWeapon = ({ equipId }: MergeRow) => equipWeapon.includes(equipId);
  const isUseful = (row: MergeRow) =>
    isWeapon(row) && row.lv < MIN_MERGE_LEVEL_REQUIRING_AD && selection.fitsInEmptyBackpack(row);
  if (placedEquipment.some(({ mergeCfg }) => isWeapon(mergeCfg)) || offers.some(isUseful)) return;
  const weapons = chosenEquipmentIds.flatMap((id) => selection.findMergeRow(id, 1) ?? []).filter(isUseful);
  const hasSimilarOffer = (row: MergeRow) =>
    offers.filter((offer) => addsGridCells(offer) === addsGridCells(row)).length > 1;
  selection.replace(
    GameUtil.randomArr(weapons) ?? selection.findMergeRow(equipWeapon[0], 1),
    // A rewarded ad promises both a better item and a grid piece, so keep at least one of each.
    offers.some(isReplaceableOffer) ? isReplaceableOffer : hasSimilarOffer,
  );
}

/** All rules, in the order they are applied. */
export const offerRules: readonly ((selection: OfferPicker) => void)[] = [
  randomlyOfferIdenticalEquipment,
  randomlyOfferLevel3Equipment,
  randomlyOfferMatchingEquipment,
  randomlyOfferGem,
  ensureHighLevelOffer,
  randomlyOfferGridPiece,
  ensureWeaponOffer,
];
