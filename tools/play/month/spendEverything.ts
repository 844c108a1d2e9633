import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Manager } from '#game/manager/Manager';
import { getBoxLevel, getBoxOffers } from '#game/module/lobby/boxes/boxes';
import { buyBox } from '#game/module/lobby/boxes/buyBox';
import { upgradeEquipment } from '#game/module/lobby/equipment/upgradeEquipment';
import { ModeBackpackHeroModel } from '#game/module/lobby/ModeBackpackHeroModel';
import {
  getOrCreateDailyOffers,
  haveOffersExpired,
  refreshOffers,
} from '#game/module/lobby/shop/dailyOffers';
import {
  checkDailyBuyLimit,
  getOfferPrice,
  getOfferPrices,
  type Offer,
} from '#game/module/lobby/shop/offers';
import { startPurchase } from '#game/module/lobby/shop/startPurchase';
import { EQUIPMENT_SLOT_COUNT } from '#game/module/lobby/UserEquipPack';
import { GameUtil } from '#game/util/GameUtil';

/** Ids of the offers that sell coins for diamonds, the best one first. */
const COIN_OFFER_IDS = [202, 201];

const progress = ModeBackpackHeroModel.instance;
const getOwnedAmount = (item: number): number => Manager.vo.knapsackVo.has(item);

/** Spends everything that the player has on stronger equipment, as an experienced player would. */
export function spendEverything(): void {
  upgradeEquipmentEvenly();
  // Don't buy anything else if an upgrade only lacks diamonds.
  while (!upgradeEquipmentUntilCurrencyRunsOut(Item.Diamond) && (buyCoins() || buyAdvancedBoxIfAffordable()))
    upgradeEquipmentEvenly();
  buyFragments();
  upgradeEquipmentEvenly();
  equipStrongestPieces();
}

/** Upgrades the piece of equipment with the lowest level until nothing more can be upgraded. */
function upgradeEquipmentEvenly(): void {
  const upgradeLowest = () =>
    [...progress.ownedEquipment]
      .sort((a, b) => a.lv - b.lv)
      .some(({ id, lv }) => {
        upgradeEquipment(id);
        return progress.getEquipLv(id) > lv;
      });
  while (upgradeLowest());
}

/** Upgrades equipment until the player lacks this currency. Returns false if other things are missing. */
const upgradeEquipmentUntilCurrencyRunsOut = (currency: Item): boolean =>
  progress.ownedEquipment.some(({ id }) => upgradeEquipment(id) === currency);

function buyCoins(): boolean {
  const offer = COIN_OFFER_IDS.map((id) => Cfg.BagShopItem.get(id)!).find(
    (pack) => getOwnedAmount(Item.Diamond) >= getOfferPrice(pack, Item.Diamond),
  );
  if (!offer || !upgradeEquipmentUntilCurrencyRunsOut(Item.Coin)) return false;
  startPurchase(offer, 1);
  return true;
}

function buyAdvancedBoxIfAffordable(): boolean {
  const [, advancedBox] = getBoxOffers(getBoxLevel());
  const { type, val } = getOfferPrices(advancedBox).find((price) => price.type !== Item.Vedio)!;
  if (getOwnedAmount(type) < val) return false;
  buyBox(advancedBox, type);
  return true;
}

/** Returns the shop's daily offers. Like the shop page, this function renews expired offers. */
export function getCurrentOffers(): readonly Offer[] {
  return haveOffersExpired() ? refreshOffers(true) : getOrCreateDailyOffers();
}

/** Buys fragments with currency that isn't needed for upgrades. */
function buyFragments(): void {
  for (const offer of getCurrentOffers()) {
    const [currency] = offer.costType;
    const [discount] = GameUtil.getRandomByWeightInArray(Manager.vo.switchVo.shopDiscount, 1);
    const price = getOfferPrice(offer, currency, discount);
    const isUseful =
      offer.equipId &&
      Cfg.EquipLv.find({ equipId: offer.equipId, lv: progress.getEquipLv(offer.equipId) + 1 });
    if (isUseful && checkDailyBuyLimit(offer, currency) !== 0 && 2 * price <= getOwnedAmount(currency))
      startPurchase(offer, discount!);
  }
}

function equipStrongestPieces(): void {
  const rarity = (id: number) => Cfg.RoleUnlock.get(id)!.rarity;
  const best = [...progress.ownedEquipment]
    .sort((a, b) => b.lv - a.lv || rarity(b.id) - rarity(a.id))
    .slice(0, EQUIPMENT_SLOT_COUNT);
  const replacedPieces = progress.userEquipPack.equipmentInUse.filter((piece) => !best.includes(piece));
  for (const { id } of replacedPieces) progress.UnAssembleEquip(id);
  for (const { id, isFitOut } of best) if (!isFitOut) progress.AssembleEquip(id);
}
