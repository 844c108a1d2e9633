import type { BagShopItemRow } from '#game/config/BagShopItemCfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { visibleEquipment } from './facts/equipment';

const NO_DAILY_LIMIT = -1;
const CARD_BACKGROUND_PATH = 'img/icon/shopbg';

/** A price in one currency. `perDay` is the maximum number of purchases per day. */
type Price = [item: Item, amount: number, perDay: number];

type Offer = Pick<BagShopItemRow, 'id' | 'type' | 'title' | 'getNum'> &
  Partial<BagShopItemRow> & { prices: Price[] };

const createOfferRow = ({ prices, ...offer }: Offer): BagShopItemRow => ({
  desc: '',
  bgpath: CARD_BACKGROUND_PATH,
  ...offer,
  costType: prices.map(([item]) => item),
  costVal: prices.map(([, amount]) => amount),
  dailyBuyCount: prices.map(([, , perDay]) => perDay),
});

const createOfferWithPicture = (offer: Offer): BagShopItemRow =>
  createOfferRow({ icon: `img/ModeBackpackHero/good${offer.id}`, ...offer });

const coinOffers = [
  createOfferWithPicture({
    id: 200,
    type: Item.Coin,
    title: '一堆金币',
    getNum: 500,
    prices: [[Item.Vedio, 1, 2]],
  }),
  createOfferWithPicture({
    id: 201,
    type: Item.Coin,
    title: '一袋金币',
    getNum: 2500,
    prices: [[Item.Diamond, 500, NO_DAILY_LIMIT]],
  }),
  createOfferWithPicture({
    id: 202,
    type: Item.Coin,
    title: '一箱金币',
    getNum: 10000,
    prices: [[Item.Diamond, 1500, NO_DAILY_LIMIT]],
  }),
];

const diamondOffer = createOfferWithPicture({
  id: 300,
  type: Item.Diamond,
  title: '钻石',
  getNum: 100,
  prices: [[Item.Vedio, 1, 10]],
});

const couponOffers = [
  { count: 10, price: 1.59 },
  { count: 30, price: 3.99 },
  { count: 60, price: 7.99 },
].map(({ count, price }, i) =>
  createOfferWithPicture({
    id: 20000 + i,
    type: Item.purchases,
    title: `广告券${i + 1}`,
    getNum: count,
    prices: [[Item.purchases, price, NO_DAILY_LIMIT]],
    payShopId: i + 1,
  }),
);

const couponGiftOffer = createOfferWithPicture({
  id: 30000,
  type: Item.adcoupons_gift,
  title: '广告券礼包',
  getNum: 1,
  prices: [[Item.Vedio, 1, 1]],
  weight: 20,
});

/**
 * Contents of normal chests. Each row belongs to a chest level and contains the numbers of common, rare and epic
 * fragments.
 */
const normalChestContents = [
  [6, 1],
  [8, 1],
  [12, 1],
  [18, 3],
  [26, 6],
  [36, 10],
  [48, 15],
  [60, 21],
  [76, 28],
  [92, 36],
  [110, 45],
];
/**
 * Contents of advanced chests. Each row belongs to a chest level and contains the numbers of common, rare and epic
 * fragments.
 */
const fragmentCountsByChestLevel = [
  [40, 5],
  [50, 10, 1],
  [70, 20, 3],
  [100, 40, 6],
  [140, 70, 10],
  [190, 110, 15],
  [255, 160, 21],
  [335, 220, 28],
  [430, 290, 36],
  [540, 370, 45],
  [665, 460, 55],
];
const fragmentItemsByRarity = [Item.Equipfragments, Item.BEquipfragments, Item.AEquipfragments];

const createChestOffers = (
  firstId: number,
  type: Item,
  title: string,
  diamonds: number,
  contents: number[][],
): BagShopItemRow[] =>
  contents.map((counts, i) =>
    createOfferRow({
      id: firstId + i,
      type,
      title,
      getNum: 1,
      prices: [
        [Item.Vedio, 1, 3],
        [Item.Diamond, diamonds, NO_DAILY_LIMIT],
      ],
      boxReward: counts.map((count, rarity) => [fragmentItemsByRarity[rarity], count, 0]),
    }),
  );

/**
 * Packs of equipment fragments in the daily shop. `weight` is the probability weight of the offer for diamonds, and
 * `forCoins` that of the offer for coins. Offers for coins are more frequent, because players can only spend coins on
 * level-ups if they have enough fragments.
 */
const fragmentBundles = [
  { fragments: 4, weight: 30, forCoins: 70 },
  { fragments: 8, weight: 20, forCoins: 65 },
  { fragments: 16, weight: 10, forCoins: 60 },
  { fragments: 28, weight: 5, forCoins: 55 },
  { fragments: 40, weight: 2, forCoins: 50 },
];
const fragmentPricesByRarity: Record<number, { coins: number; diamonds: number }> = {
  1: { coins: 20, diamonds: 3 },
  2: { coins: 40, diamonds: 6 },
  3: { coins: 80, diamonds: 12 },
  4: { coins: 160, diamonds: 25 },
};

const fragmentOffers = visibleEquipment.flatMap(({ id: equipId, name, rarity }, index) => {
  const { coins, diamonds } = fragmentPricesByRarity[rarity];
  const offer = (id: number, count: number, price: Price, weight: number): BagShopItemRow =>
    createOfferRow({
      id,
      type: Item.Equipfragments,
      title: `${name}碎片`,
      getNum: count,
      prices: [price],
      equipId,
      weight,
    });
  const firstId = 400 + 20 * index;
  return [
    // Offers for coins. Epic and legendary fragments have weight 0, so they are never sold for coins.
    ...fragmentBundles.map((pack, i) =>
      offer(
        firstId + i,
        pack.fragments,
        [Item.Coin, coins * pack.fragments, 1],
        rarity > 2 ? 0 : pack.forCoins,
      ),
    ),
    ...fragmentBundles.map((pack, i) =>
      offer(firstId + 10 + i, pack.fragments, [Item.Diamond, diamonds * pack.fragments, 1], pack.weight),
    ),
  ];
});

const rows: BagShopItemRow[] = [
  ...coinOffers,
  diamondOffer,
  ...fragmentOffers,
  ...createChestOffers(10001, Item.Box, '普通箱子', 30, normalChestContents),
  ...createChestOffers(10101, Item.High_Box, '高级箱子', 200, fragmentCountsByChestLevel),
  ...couponOffers,
  couponGiftOffer,
];
export default rows;
