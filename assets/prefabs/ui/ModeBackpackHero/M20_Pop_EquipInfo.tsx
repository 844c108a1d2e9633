import { Align, Skeleton } from '#engine';
import { GameSeting } from '#game/GameSeting';
import { M20_Pop_EquipInfo } from '#game/module/lobby/equipment/M20_Pop_EquipInfo';
import { M20Equipitem } from '#game/module/lobby/equipment/M20Equipitem';
import {
  AttributeRow,
  Button,
  Caption,
  CloseButton,
  Column,
  EquipmentCard,
  PANEL_TEXT_COLOR,
  Panel,
  PanelText,
  Picture,
  Popup,
  RaisedPanel,
  RichCaption,
  SlicedPicture,
} from '#kit';

const BUFF_ROW_SIZE = [610, 96] as const;

export default (
  <Popup
    name="M20_Pop_EquipInfo"
    view={<M20_Pop_EquipInfo UItype={GameSeting.TweenType.Not} attributes="attributes" />}
  >
    <Panel title="装备" size={[690, 1010]}>
      <Picture image="img/kit/glow" size={[260, 300]} x={-205} y={330} />
      <EquipmentCard name="card" component={<M20Equipitem />} x={-205} y={330}>
        <Picture name="cardLock" image="img/kit/lock" size={[30, 33]} y={-78} />
      </EquipmentCard>
      <node name="levelUp" x={-205} y={330} scale={1.3} active={false}>
        <Skeleton skeletonData="bones/ui/fx_levelup" defaultAnimation="animation" loop={false} />
      </node>
      <Column name="attributes" gap={8} anchor={[0.5, 1]} x={110} y={432}>
        <AttributeRow size={[390, 60]} />
      </Column>

      <Column name="buffs" gap={8} anchor={[0.5, 1]} y={212}>
        <RaisedPanel name="buff" size={BUFF_ROW_SIZE}>
          <Picture
            name="frame"
            image="img/ModeBackpackHero/bg_icon_01"
            size={[76, 76]}
            x={50 - BUFF_ROW_SIZE[0] / 2}
            y={3}
          >
            <Picture name="icon" size={[62, 62]} y={2} />
          </Picture>
          <PanelText name="name" fontSize={24} align={Align.LEFT} x={-20} y={24} size={[370, 32]} />
          <PanelText name="level" fontSize={22} align={Align.RIGHT} x={236} y={24} size={[100, 30]} />
          <RichCaption
            name="desc"
            color={PANEL_TEXT_COLOR}
            fontSize={20}
            align={Align.LEFT}
            maxWidth={490}
            anchor={[0, 0.5]}
            x={-205}
            y={-15}
          />
          <node name="lock">
            <SlicedPicture image="img/kit/shade" size={[76, 76]} x={50 - BUFF_ROW_SIZE[0] / 2} y={3} />
            <Picture image="img/kit/lock" size={[36, 39]} x={50 - BUFF_ROW_SIZE[0] / 2} y={3} />
            <PanelText name="Label" fontSize={22} align={Align.RIGHT} x={196} y={24} size={[180, 30]} />
          </node>
        </RaisedPanel>
      </Column>

      <Button name="btnUpgrade" size={[300, 100]} y={-410} click={{ handler: 'upgrade' }}>
        <Column gap={0} y={4}>
          <Caption name="upgradeText" text="升级" fontSize={34} size={[260, 42]} />
          <node name="price" size={[200, 40]}>
            <Picture name="priceIcon" size={[40, 40]} x={-40} />
            <Caption name="priceAmount" fontSize={30} x={24} size={[100, 40]} />
          </node>
        </Column>
      </Button>
      <PanelText name="lockTips" fontSize={30} y={-410} size={[560, 44]} />
      <CloseButton x={325} y={486} />
    </Panel>
  </Popup>
);
