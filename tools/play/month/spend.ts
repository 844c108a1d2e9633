/*
 * Converts what the player holds into equipment levels, then fits the strongest pieces. The steps
 * pass nothing to each other: they work on the shared model and knapsack, so their order decides
 * who gets the currency first. Levels come before purchases, and fragments are bought only after
 * the loop over coins and boxes has ended.
 */
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Manager } from '#game/manager/Manager';
import { boxesOf, boxLevel } from '#game/module/ModeBackpackHero/boxes/boxes';
import { buyBox } from '#game/module/ModeBackpackHero/boxes/orderBox';
import { raisePiece } from '#game/module/ModeBackpackHero/equipment/raisePiece';
import { FULL_SET } from '#game/module/ModeBackpackHero/lobby/startFight';
import { ModeBackpackHeroModel } from '#game/module/ModeBackpackHero/ModeBackpackHeroModel';
import { dailyOffers, isTimeUp, renewOffers } from '#game/module/ModeBackpackHero/shop/dailyOffers';
import { checkDailyBuyLimit, type Offer, priceIn, pricesOf } from '#game/module/ModeBackpackHero/shop/offers';
import { order } from '#game/module/ModeBackpackHero/shop/order';
import { GameUtil } from '#game/util/GameUtil';

/** Coins for diamonds, the best bargain first. */
const COINS = [202, 201];

const progress = ModeBackpackHeroModel.instance;
const held = (item: number): number => Manager.vo.knapsackVo.has(item);

/** Turns all that the player has into stronger equipment, as somebody would who knows the game. */
export function spend(): void {
  // The loop below depends on this call: lacks tries raisePiece on the pieces, which raises any
  // that can be raised, so it is a mere question only when nothing is left to raise.
  raiseAll();
  // Diamonds are kept for a piece that only lacks them.
  while (!lacks(Item.Diamond) && (buyCoins() || openBox())) raiseAll();
  buyFragments();
  raiseAll();
  fitBest();
}

/** Whoever is behind comes first. */
function raiseAll(): void {
  const raised = () =>
    [...progress.ownedEquipment]
      .sort((a, b) => a.lv - b.lv)
      .some(({ id, lv }) => {
        // The level read before the call shows whether it worked. After one success the pieces are
        // sorted again, so levels 1, 1, 3 become 2, 1, 3 and the other 1 is next.
        raisePiece(id);
        return progress.getEquipLv(id) > lv;
      });
  while (raised());
}

/** When there are the fragments for some level, but not its price. */
const lacks = (currency: Item): boolean =>
  progress.ownedEquipment.some(({ id }) => raisePiece(id) === currency);

function buyCoins(): boolean {
  const offer = COINS.map((id) => Cfg.BagShopItem.get(id)!).find(
    (pack) => held(Item.Diamond) >= priceIn(pack, Item.Diamond),
  );
  // Without a piece that is short of coins, the diamonds stay available for openBox.
  if (!offer || !lacks(Item.Coin)) return false;
  order(offer, 1);
  return true;
}

function openBox(): boolean {
  const [, high] = boxesOf(boxLevel());
  const { type, val } = pricesOf(high).find((price) => price.type !== Item.Vedio)!;
  if (held(type) < val) return false;
  buyBox(high, type);
  return true;
}

/** As the shop's page shows them. */
export function currentOffers(): readonly Offer[] {
  return isTimeUp() ? renewOffers(true) : dailyOffers();
}

/** For what isn't needed for levels. */
function buyFragments(): void {
  for (const offer of currentOffers()) {
    const [way] = offer.costType;
    const [discount] = GameUtil.getRandomByWeightInArray(Manager.vo.switchVo.shopDiscount, 1);
    const price = priceIn(offer, way, discount);
    const isUseful =
      offer.equipId &&
      Cfg.EquipLv.find({ equipId: offer.equipId, lv: progress.getEquipLv(offer.equipId) + 1 });
    // At most half of what is held goes into one offer: with 100 held, a price of 50 passes and 51
    // doesn't.
    if (isUseful && checkDailyBuyLimit(offer, way) !== 0 && 2 * price <= held(way)) order(offer, discount!);
  }
}

function fitBest(): void {
  const rarity = (id: number) => Cfg.RoleUnlock.get(id)!.rarity;
  const best = [...progress.ownedEquipment]
    .sort((a, b) => b.lv - a.lv || rarity(b.id) - rarity(a.id))
    .slice(0, FULL_SET);
  // Pieces are compared by identity, so both lists must hold the same objects.
  const leaving = progress.userEquipPack.fitted.filter((piece) => !best.includes(piece));
  for (const { id } of leaving) progress.UnAssembleEquip(id);
  for (const { id, isFitOut } of best) if (!isFitOut) progress.AssembleEquip(id);
}
