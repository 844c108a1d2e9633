import { Align, Skeleton } from '#engine';
import { GameSeting } from '#game/GameSeting';
import { M20_Pop_RoleInfo } from '#game/module/lobby/heroes/M20_Pop_RoleInfo';
import {
  AttributeRow,
  Button,
  Caption,
  CloseButton,
  Column,
  PANEL_TEXT_COLOR,
  Panel,
  PanelText,
  Picture,
  Popup,
  RaisedPanel,
  RecessedPanel,
  RichCaption,
  SlicedPicture,
} from '#kit';

const TALENT_ROW_SIZE = [610, 72] as const;

export default (
  <Popup name="M20_Pop_RoleInfo" view={<M20_Pop_RoleInfo UItype={GameSeting.TweenType.Not} />}>
    <Panel title="角色" size={[690, 1040]}>
      <SlicedPicture
        name="ground"
        image="img/ModeBackpackHero/bg_option_01"
        size={[200, 260]}
        x={-200}
        y={314}
      >
        <node name="figure" y={-68} scale={0.72}>
          <Skeleton />
        </node>
        <Picture name="rarityImg" size={[60, 40]} x={-66} y={100} />
        <Caption name="level" fontSize={28} y={-97} size={[160, 40]} />
      </SlicedPicture>
      <node name="levelUp" x={-200} y={320} scale={1.4} active={false}>
        <Skeleton skeletonData="bones/ui/fx_levelup" loop={false} />
      </node>
      <Column name="attributes" gap={8} anchor={[0.5, 1]} x={112} y={440}>
        <AttributeRow size={[386, 60]} />
      </Column>
      <RecessedPanel size={[386, 120]} x={112} y={244}>
        <PanelText name="costTitle" text="升级消耗" fontSize={24} y={36} size={[350, 34]} />
        <node x={-92} y={-16}>
          <Picture name="fragmentIcon" size={[50, 50]} x={-56} />
          <Picture image="img/kit/fragment" size={[26, 26]} x={-76} y={14} />
          <PanelText name="fragments" fontSize={24} x={24} size={[112, 34]} />
        </node>
        <node name="coinLine" x={90} y={-16}>
          <Picture image="img/icon/c2" size={[44, 44]} x={-60} />
          <PanelText name="coins" fontSize={24} x={26} size={[128, 34]} />
        </node>
      </RecessedPanel>

      <Column name="talents" gap={8} anchor={[0.5, 1]} y={170}>
        <RaisedPanel name="talent" size={TALENT_ROW_SIZE}>
          <Picture name="icon" size={[54, 54]} x={44 - TALENT_ROW_SIZE[0] / 2} y={2} />
          <RichCaption
            name="desc"
            color={PANEL_TEXT_COLOR}
            fontSize={22}
            align={Align.LEFT}
            maxWidth={410}
            anchor={[0, 0.5]}
            x={-222}
            y={2}
          />
          <PanelText name="level" fontSize={22} align={Align.RIGHT} x={240} y={2} size={[100, 30]} />
        </RaisedPanel>
      </Column>

      <node name="buttons" y={-322}>
        <Button name="btnUpgrade" text="升级" size={[280, 92]} x={-152} click={{ handler: 'upgrade' }} />
        <Button name="btnUnlock" text="解锁" size={[280, 92]} x={-152} click={{ handler: 'unlockOnclick' }} />
        <PanelText name="maxMark" text="已满级" fontSize={34} x={-152} />
        <Button
          name="btnVideo"
          kind="green"
          text="获得碎片"
          size={[280, 92]}
          x={152}
          requiredAction="video"
          viewScene="AdGetHeroFragment"
          click={{ handler: 'getRoleFrag' }}
        >
          <PanelText name="mostFragments" fontSize={22} y={-66} size={[300, 30]} />
          <PanelText name="videosLeft" fontSize={22} y={-96} size={[300, 30]} />
        </Button>
        <PanelText
          name="wonElsewhere"
          text="困难章节的进度宝箱可获得碎片"
          fontSize={24}
          x={152}
          size={[290, 80]}
        />
      </node>
      <PanelText text="仅在背包战斗中生效" fontSize={24} y={-466} size={[600, 34]} />
      <CloseButton x={325} y={500} />
    </Panel>
  </Popup>
);
