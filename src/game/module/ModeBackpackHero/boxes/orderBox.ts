import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { TaskId } from '#game/config/ids';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { checkDailyBuyLimit, countPurchase, type Offer, priceIn } from '../shop/offers';
import { pay } from '../shop/purchases';
import { watchVideo } from '../shop/watchVideo';
import { isBoxOpen, openBox } from './boxes';

const priceOf = ({ costType, costVal }: Offer, way: Item): number => costVal[costType.indexOf(way)] ?? 0;

/** Opens a box for diamonds, whose price counts as experience, or for a key. A tap while another opens costs nothing. */
export function buyBox(box: Offer, way: number): void {
  if (isBoxOpen() || !pay(box, way, priceIn(box, way))) return;
  openBox(box, way === Item.Diamond ? priceOf(box, way) : 0);
  Notifier.send(ListenID.Task_UpdateProgress, TaskId.OpenBox);
}

/** Opens a box when so many videos have been watched as it costs; they bring half the experience. */
export function watchForBox(box: Offer): void {
  if (isBoxOpen() || checkDailyBuyLimit(box, Item.Vedio) === 0) return;
  watchVideo(box.type === Item.Box ? 'ShopAdGetBox' : 'ShopAdGetAdvBox', () => {
    const { dailyAdpack } = ModeBackpackHeroModel.instance;
    const watched = `${box.id}adcount`;
    dailyAdpack.addGoods(watched);
    if (dailyAdpack.has(watched) < priceOf(box, Item.Vedio)) return;
    dailyAdpack.del(watched);
    countPurchase(box, Item.Vedio);
    openBox(box, priceOf(box, Item.Diamond) / 2);
  });
}
