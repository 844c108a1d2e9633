/*
 * Builds the monthly card popup by mapping over a short list of subscriptions, one card for each.
 * Names and goods come from the product table, while ribbons and perk texts are written here. The
 * position in the list becomes a suffix of the node names, such as states0 and buttons1, and the
 * key goes to the shared onBtn handler to tell the purchases apart.
 */
import { Align } from '#engine';
import { GameSeting } from '#game/GameSeting';
import { Shop_SubscribeView } from '#game/module/shop/Shop_SubscribeView';
import {
  Button,
  Caption,
  CloseButton,
  GoodsIconRow,
  PANEL_TEXT_COLOR,
  Panel,
  PanelText,
  Popup,
  RaisedPanel,
  RichCaption,
  SlicedPicture,
} from '#kit';
import products from '../../../tables/PayShop';

/**
 * The order matters: the first entry gets the plain card and the "days" text, the other the gold
 * card. Swapping them would also swap the numbered node names.
 */
const SUBSCRIPTIONS = [
  { id: 200, key: 'Subscrib_30', ribbon: 'title_blue', perks: ['体力上限+10', '每日扫荡次数+1'] },
  {
    id: 201,
    key: 'Subscrib_Long',
    ribbon: 'title',
    perks: ['体力上限+30', '每日扫荡次数+3', '背包战斗2倍速'],
  },
];
const CARD_SIZE = [600, 460] as const;

export default (
  <Popup name="Shop_SubscribeView" view={<Shop_SubscribeView UItype={GameSeting.TweenType.Not} />}>
    <Panel title="月卡" size={[680, 1060]}>
      {SUBSCRIPTIONS.map(({ id, key, ribbon, perks }, i) => {
        // A subscription id without a product makes this destructuring throw while the module
        // loads.
        const { name, reward } = products.find((product) => product.id === id)!;
        // Cards are 460 high and placed 484 apart, at y = 230 and -254, which leaves a gap of 24.
        // Perk lines go down in steps of 34, so three perks are at -84, -118 and -152. The first
        // reward list is given on purchase, the second daily.
        return (
          <RaisedPanel
            image={i === 0 ? 'img/kit/card' : 'img/kit/card_gold'}
            size={CARD_SIZE}
            y={230 - 484 * i}
          >
            <SlicedPicture image={`img/kit/${ribbon}`} size={[330, 76]} x={-130} y={184}>
              <Caption text={name} fontSize={30} y={4} size={[220, 44]} />
            </SlicedPicture>
            <Caption name={`states${i}`} text="未激活" fontSize={26} x={200} y={186} size={[150, 40]} />
            <PanelText text="购买立得" align={Align.LEFT} x={-190} y={92} size={[180, 40]} />
            <GoodsIconRow goods={reward[0]} anchor={[0, 0.5]} x={-96} y={92} slotSize={84} />
            <PanelText text="每日领取" align={Align.LEFT} x={-190} y={-6} size={[180, 40]} />
            <GoodsIconRow goods={reward[1]} anchor={[0, 0.5]} x={-96} y={-6} slotSize={84} />
            {perks.map((perk, index) => (
              <PanelText
                text={perk}
                fontSize={24}
                align={Align.LEFT}
                x={-130}
                y={-84 - 34 * index}
                size={[300, 32]}
              />
            ))}
            {i === 0 && <RichCaption name="days" color={PANEL_TEXT_COLOR} fontSize={28} x={150} y={-84} />}
            <Button
              name={`buttons${i}`}
              kind="green"
              textNodeName={`prices${i}`}
              text="3.99"
              size={[230, 90]}
              x={150}
              y={-150}
              click={{ handler: 'onBtn', data: key }}
            />
          </RaisedPanel>
        );
      })}
      <CloseButton x={320} y={512} />
    </Panel>
  </Popup>
);
