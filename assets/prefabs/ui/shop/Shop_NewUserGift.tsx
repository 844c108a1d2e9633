/*
 * Builds the starter pack popup, whose goods come from the product table instead of being written
 * here. The buy button targets itself by the name "pack", so the name and the target must change
 * together.
 */
import { GameSeting } from '#game/GameSeting';
import { Shop_NewUserGift } from '#game/module/shop/Shop_NewUserGift';
import { StarterPackButton } from '#game/module/shop/StarterPackButton';
import { Button, CloseButton, GoodsIconRow, Panel, Picture, Popup, RecessedPanel } from '#kit';
import products from '../../../tables/PayShop';

/**
 * This runs when the module loads, so removing product 100 from the table makes the import throw.
 * Only the first reward list is shown.
 */
const { reward } = products.find(({ id }) => id === 100)!;

export default (
  <Popup name="Shop_NewUserGift" view={<Shop_NewUserGift UItype={GameSeting.TweenType.Not} />}>
    <Picture image="img/kit/rays" y={120} size={[1000, 1000]} />
    <Panel title="新手礼包" size={[600, 560]}>
      <Picture image="img/ModeBackpackHero/good10101_shop" size={[260, 234]} y={120} />
      <RecessedPanel size={[500, 140]} y={-70}>
        <GoodsIconRow goods={reward[0]} slotSize={104} />
      </RecessedPanel>
      <Button
        name="pack"
        textNodeName="price"
        text="0.99"
        size={[260, 92]}
        y={-196}
        click={{ handler: 'buy', target: 'pack' }}
      >
        <StarterPackButton />
      </Button>
      <CloseButton x={280} y={262} />
    </Panel>
  </Popup>
);
