/*
 * Builds a standalone green button, not a popup, that offers the starter pack and shows its price
 * in a separate caption named "price".
 */
import { Shop_QuickBuy } from '#game/module/shop/Shop_QuickBuy';
import { Button, Caption, Picture } from '#kit';

export default (
  <Button name="Shop_QuickBuy" kind="green" size={[360, 96]} click={{ handler: 'buy' }}>
    <Shop_QuickBuy />
    <Picture image="img/ModeBackpackHero/good10101_shop" size={[110, 99]} x={-130} y={14} />
    <Caption text="新手礼包" fontSize={28} x={40} y={20} size={[220, 38]} />
    <Caption name="price" text="0.99" fontSize={28} x={40} y={-18} size={[220, 38]} />
  </Button>
);
