import { type PayShopRow, PayType } from '#game/config/PayShopCfg';

/**
 * Rewards are lists in the format id, amount, id, amount … Subscriptions have a second list, which is paid out every
 * day.
 */
const rows: PayShopRow[] = [
  {
    id: 1,
    type: PayType.SinglePurchase,
    name: '免广告券1',
    productId: 'adcardsx10',
    buyValue: 1.59,
    reward: [[17, 10]],
  },
  {
    id: 2,
    type: PayType.SinglePurchase,
    name: '免广告券2',
    productId: 'adcardsx30',
    buyValue: 3.99,
    reward: [[17, 30]],
  },
  {
    id: 3,
    type: PayType.SinglePurchase,
    name: '免广告券3',
    productId: 'adcardsx60',
    buyValue: 7.99,
    reward: [[17, 60]],
  },
  {
    id: 100,
    type: PayType.SinglePurchase,
    name: '新手礼包',
    productId: 'sp_adcard_pack',
    buyValue: 0.99,
    reward: [[17, 10, 2, 3000, 11, 200, 3000, 15]],
  },
  {
    id: 200,
    type: PayType.Subscription,
    name: '30天月卡',
    productId: 'monthly_adcard',
    buyValue: 3.99,
    reward: [
      [11, 200, 17, 40],
      [11, 50, 17, 10],
    ],
  },
  {
    id: 201,
    type: PayType.Subscription,
    name: '永久月卡',
    productId: 'permanent_adcard',
    buyValue: 24.99,
    reward: [
      [11, 1200, 17, 999],
      [11, 400, 17, 99, 2, 2000, 20, 2],
    ],
  },
];
export default rows;
