import { GameSeting } from '#game/GameSeting';
import { M20_Pop_ShopBoxInfo } from '#game/module/lobby/boxes/M20_Pop_ShopBoxInfo';
import {
  Caption,
  CloseButton,
  IconButton,
  Panel,
  PanelText,
  Picture,
  Popup,
  RaisedPanel,
  RecessedPanel,
  Row,
} from '#kit';

const SHOP_CHESTS = [
  { text: '普通箱子', picture: 'img/ModeBackpackHero/good10001_shop' },
  { text: '高级箱子', picture: 'img/ModeBackpackHero/good10101_shop' },
];

const step = (data: string) => ({ handler: 'pageChange', data });

export default (
  <Popup name="M20_Pop_ShopBoxInfo" view={<M20_Pop_ShopBoxInfo UItype={GameSeting.TweenType.Not} />}>
    <Panel title="宝箱奖励" titleWidth={500} size={[660, 760]}>
      <PanelText
        name="nodeArr0"
        text="开启宝箱提升等级，增加宝箱奖励"
        fontSize={26}
        y={286}
        size={[560, 36]}
      />
      <RecessedPanel size={[560, 96]} y={210}>
        <IconButton name="btnleft" image="img/kit/arrow_left" x={-230} click={step('-1')} />
        <PanelText text="宝箱等级" fontSize={24} y={24} />
        <PanelText name="level" text="LV.1" fontSize={36} y={-14} />
        <IconButton name="btnright" image="img/kit/arrow_right" x={230} click={step('1')} />
      </RecessedPanel>
      {SHOP_CHESTS.map(({ text, picture }, i) => (
        <RaisedPanel size={[580, 220]} y={36 - 236 * i}>
          <Picture image={picture} size={[160, 144]} x={-190} y={22} />
          <PanelText text={text} fontSize={26} x={-190} y={-74} size={[180, 34]} />
          <Row name={`lists${i}`} gap={6} x={92}>
            <node name="content" size={[116, 150]}>
              <Picture name="icon" size={[96, 96]} y={18} />
              <Caption name="num" fontSize={28} y={-48} size={[110, 36]} />
            </node>
          </Row>
        </RaisedPanel>
      ))}
      <CloseButton x={310} y={360} />
    </Panel>
  </Popup>
);
