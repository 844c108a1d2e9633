import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { BuffId, MergeId } from '#game/config/ids';
import { RoleKind } from '#game/config/RoleUnlockCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';
import { PassType } from '../kinds';
import type { PackWorld } from '../PackWorld';
import { isPiece, OfferDraw, type Row, shapeOf, sizeOf } from './OfferDraw';
import { offerRules } from './offerRules';

/** Something that may be offered, and its weight among all of them. */
export interface Candidate {
  id: number;
  w: number;
}

const COUNT = 3;
const VIDEO_COUNT = 4;
/** Worthless where the pack opens only once: coin bags and coin gems. */
const FOR_LATER = [10000, 4011];
const COIN_BAGS = [10000, 10001];
/** Levels without bonuses of their own on gems have these. */
const OTHER_LEVELS = 999;

/** Rows [level, after wave, up to wave, …] */
const bandOf = (rows: readonly number[][], level: number, wave: number): number[] | undefined =>
  rows.find(([each, after, upTo]) => each === level && after < wave && wave <= upTo);

/** Everything that could be offered now. */
function candidatesOf(draw: OfferDraw, weigh: (one: Candidate, row: Row) => void): Candidate[] {
  const { switchVo } = Manager.vo;
  const { game, level, wave, fitted, room, panel } = draw;
  const home = game.mainRole?.buffMgr;
  const luck = home?.getAttr(GameatrDefine.bagGridAppear) ?? 0;
  const [fullAt, whenFull] = switchVo.gridWeight;
  const largeBonus = panel.hasSpace <= fullAt ? whenFull : 0;
  const pieceBand = bandOf(switchVo.grid12Appear, level, wave);
  const gems = switchVo.gemAppearWeight;
  const gemBand = bandOf(gems, gems.some(([each]) => each === level) ? level : OTHER_LEVELS, wave);
  const levelTwo = switchVo.lv2Equip.find(([each, upTo]) => each === level && wave <= upTo)?.[2] ?? 0;

  const [ids, weights] = draw.pool;
  return ids.flatMap((id, i) => {
    const row = Cfg.EquipMergeLv.get(id)!;
    const { type, rarity } = Cfg.RoleUnlock.get(row.equipId)!;
    const isOut =
      (type === RoleKind.Equipment && !fitted.includes(row.equipId)) ||
      (type === RoleKind.Gem && (!switchVo.gemAppearSwitch || !draw.mayGiveGem(row, rarity))) ||
      (isPiece(row) && (draw.isWithoutPieces || !room.includes(shapeOf(row)))) ||
      (game.passType === PassType.ChallengeCoin && FOR_LATER.includes(row.equipId));
    if (isOut) return [];
    const one = { id, w: weights[i] + luck };
    if (isPiece(row)) {
      const size = sizeOf(row);
      one.w += (pieceBand?.[2 + size] ?? 0) + (size === 3 ? largeBonus : 0);
    }
    if (row.lv === 2) one.w += levelTwo;
    if (type === RoleKind.Gem) one.w += gemBand?.[rarity] ?? 0;
    weigh(one, row);
    if (COIN_BAGS.includes(id) && home?.get(BuffId.GreatCoinBags)) one.id = MergeId.GreatCoinBag;
    return one.w > 0 ? one : [];
  });
}

/**
 * What is offered in the pack: drawn by weight from the run's pool, then set right by rules, so that there is always
 * something to do with it. A video brings more and better things.
 */
export function drawOffers(
  game: PackWorld,
  isAd = false,
  isWithoutPieces = false,
  weigh: (one: Candidate, row: Row) => void = () => {},
): Row[] {
  const draw = new OfferDraw(game, isAd, isWithoutPieces || game.packView!.isFullLimt);
  const drawn = GameUtil.weightGetList(candidatesOf(draw, weigh), isAd ? VIDEO_COUNT : COUNT);
  draw.offers = drawn.map(({ id }) => Cfg.EquipMergeLv.get(id)!);
  for (const rule of offerRules) rule(draw);
  const fight = Notifier.call(CallID.Fight_GetCutGameData);
  for (const row of draw.offers.filter(isPiece)) {
    Notifier.send(ListenID.Event_SendEvent, 'gridAppearCount', { Type: sizeOf(row), ...fight });
  }
  return draw.offers;
}
