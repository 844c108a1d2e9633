import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { BackpackItemId, BuffId } from '#game/config/ids';
import { RoleType } from '#game/config/RoleUnlockCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import type { OfferCandidate } from '#game/module/lobby/ModeBackpackHeroModel';
import { GameUtil } from '#game/util/GameUtil';
import type { BackpackWorld } from '../BackpackWorld';
import { PassType } from '../definitions';
import {
  addsGridCells,
  findRuleForWave,
  getAddedCellCount,
  getShapeId,
  type MergeRow,
  OfferPicker,
} from './OfferPicker';
import { offerRules } from './offerRules';

const OFFER_COUNT = 3;
const AD_OFFER_COUNT = 4;
/**
 * IDs of the coin bag, the coin gem, the hen and the disguise gem. Useless in the coin challenge, because they only take
 * effect when the backpack opens again.
 */
const ITEM_IDS_EXCLUDED_FROM_COIN_CHALLENGE = [10000, 4011, 4012, 4001];
const COIN_BAG_IDS = [10000, 10001];

/** Returns all items that may be offered now, with their weights. `adjustWeight` can change the weight of each item. */
function getOfferCandidates(
  selection: OfferPicker,
  adjustWeight: (candidate: OfferCandidate, row: MergeRow) => void,
): OfferCandidate[] {
  const { switchVo } = Manager.vo;
  const { game, level, wave, chosenEquipmentIds, fittingGridPieceShapes, packView } = selection;
  const heroBuffs = game.mainRole?.buffMgr;
  const bonusForAllItems = heroBuffs?.getAttr(GameatrDefine.bagGridAppear) ?? 0;
  const [maxFreeCells, fullBonus] = switchVo.gridWeight;
  const largeBonus = packView.hasSpace <= maxFreeCells ? fullBonus : 0;
  const gridPieceRow = findRuleForWave(switchVo.grid12Appear, level, wave);
  const gemRow = selection.gemWeightRule;
  const levelTwoBonus =
    switchVo.lv2Equip.find(([rowLevel, upTo]) => rowLevel === level && wave <= upTo)?.[2] ?? 0;

  const [ids, weights] = selection.pool;
  return ids.flatMap((id, i) => {
    const row = Cfg.EquipMergeLv.get(id)!;
    const { type, rarity } = Cfg.RoleUnlock.get(row.equipId)!;
    const isExcluded =
      (type === RoleType.Equipment && !chosenEquipmentIds.includes(row.equipId)) ||
      (type === RoleType.Gem && (!switchVo.gemAppearSwitch || !selection.canOfferGem(row, rarity))) ||
      (addsGridCells(row) &&
        (selection.excludesGridPieces || !fittingGridPieceShapes.includes(getShapeId(row)))) ||
      (game.passType === PassType.ChallengeCoin &&
        ITEM_IDS_EXCLUDED_FROM_COIN_CHALLENGE.includes(row.equipId));
    if (isExcluded) return [];
    const candidate = { id, w: weights[i] + bonusForAllItems };
    if (addsGridCells(row)) {
      const size = getAddedCellCount(row);
      candidate.w += (gridPieceRow?.[2 + size] ?? 0) + (size === 3 ? largeBonus : 0);
    }
    if (row.lv === 2) candidate.w += levelTwoBonus;
    if (type === RoleType.Gem) candidate.w += gemRow?.[rarity] ?? 0;
    adjustWeight(candidate, row);
    if (COIN_BAG_IDS.includes(id) && heroBuffs?.get(BuffId.LargeCoinBags))
      candidate.id = BackpackItemId.LargeCoinBag;
    return candidate.w > 0 ? candidate : [];
  });
}

/**
 * Picks random offers for the backpack. Some of them are then replaced according to `offerRules`, so that the player
 * can always use at least a few. After a rewarded ad, there are more and better offers.
 */
export function pickOffers(
  isAd = false,
  excludesGridPieces = false,
  adjustWeight: (candidate: OfferCandidate, row: MergeRow) => void = () => {},
): MergeRow[] {
  const game = Game.mgr as BackpackWorld;
  const selection = new OfferPicker(game, isAd, excludesGridPieces || game.packView!.isFullLimt);
  const picked = GameUtil.weightGetList(
    getOfferCandidates(selection, adjustWeight),
    isAd ? AD_OFFER_COUNT : OFFER_COUNT,
  );
  selection.offers = picked.map(({ id }) => Cfg.EquipMergeLv.get(id)!);
  for (const applyRule of offerRules) applyRule(selection);
  const fight = Notifier.call(CallID.Fight_GetCutGameData);
  for (const row of selection.offers.filter(addsGridCells)) {
    Notifier.send(ListenID.Event_SendEvent, 'gridAppearCount', { Type: getAddedCellCount(row), ...fight });
  }
  return selection.offers;
}
