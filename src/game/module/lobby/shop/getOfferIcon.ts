import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { GameSeting } from '#game/GameSeting';
import type { GoodItemData } from '../goods/M20Gooditem';
import type { Offer } from './offers';

/** Returns how to display an offer. Fragments use the icon of their equipment, with a fragment badge. */
export function getOfferIcon({ id, type, icon = '', equipId }: Offer): GoodItemData {
  const piece = equipId ? Cfg.RoleUnlock.get(equipId) : undefined;
  if (piece) return { path: piece.icon!, bgpath: GameSeting.getRarity(piece.rarity).blockImg, isfrag: true };
  const isCurrency = type === Item.Coin || type === Item.Diamond;
  return { path: isCurrency ? `img/ModeBackpackHero/good${id}` : icon };
}
