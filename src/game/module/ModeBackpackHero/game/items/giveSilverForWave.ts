import { tween, Vec2 } from '#engine';
import { BuffId } from '#game/config/ids';
import { GameUtil } from '#game/util/GameUtil';
import type { M20Prop_Equip } from './M20Prop_Equip';

/**
 * Gives the player the silver that a piece of equipment earns per wave. Only coin bags and equipment with a coin gem
 * earn silver.
 */
export function giveSilverForWave(equipment: M20Prop_Equip): void {
  const { packView, extraProperty, buffMgr, node, visibleNode } = equipment;
  let silver = extraProperty.sliverCoin;
  const gem = buffMgr?.get(BuffId.CoinGem);
  if (gem) {
    const amounts = gem.cutVo.value[0].map((amount, i) => ({ amount, w: gem.otherValue[i] }));
    silver += (GameUtil.weightGetValue(amounts)?.amount ?? 0) * gem.buffLayer;
  }
  if (silver <= 0) return;
  tween(visibleNode).stopLast().shake({ lv: 2, loopNum: 1, scaleTime: 0.5, defaultPos: Vec2.ZERO }).start();
  packView.giveSilver(node, silver);
}
