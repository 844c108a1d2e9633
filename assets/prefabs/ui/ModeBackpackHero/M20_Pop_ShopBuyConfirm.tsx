import { GameSeting } from '#game/GameSeting';
import { M20_Pop_ShopBuyConfirm } from '#game/module/lobby/shop/M20_Pop_ShopBuyConfirm';
import {
  Button,
  Caption,
  CloseButton,
  GoodsIcon,
  Panel,
  PanelText,
  Picture,
  Popup,
  RecessedPanel,
  Row,
} from '#kit';

export default (
  <Popup name="M20_Pop_ShopBuyConfirm" view={<M20_Pop_ShopBuyConfirm UItype={GameSeting.TweenType.Not} />}>
    <Panel title="" size={[560, 560]}>
      <Picture image="img/kit/glow" size={[360, 360]} y={120} />
      <GoodsIcon name="shownode" y={120} scale={1.5} />
      <RecessedPanel size={[480, 110]} y={-50}>
        <PanelText name="desc" fontSize={24} size={[440, 90]} />
      </RecessedPanel>
      <Button name="btn_buy" size={[260, 92]} y={-176} click={{ handler: 'buyIt' }}>
        <Row gap={6} y={3}>
          <Picture name="costT" size={[70, 70]} />
          <Caption name="cost" fontSize={34} />
        </Row>
      </Button>
      <CloseButton name="btnclose" x={262} y={262} />
    </Panel>
  </Popup>
);
