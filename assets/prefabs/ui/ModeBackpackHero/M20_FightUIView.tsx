import { Button, FillType, Layout, LayoutType, ResizeMode, Sprite, SpriteType, Widget } from '#engine';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { GameSeting } from '#game/GameSeting';
import { GoodsUIItem } from '#game/module/item/GoodsUIItem';
import { ENTRY_GAP, M20_FightUIView } from '#game/module/ModeBackpackHero/view/M20_FightUIView';
import { BuffStrip, Caption, Counter, Fill, IconButton, Picture, SCREEN, Sliced, SpeedButton } from '#kit';

const ICON = [76, 76] as const;
/** Small icons stand in two columns: in one, those of a coin run reach below the screen. */
const BUFFS = [98, 0] as const;
const TILE = [76, 76] as const;

export default (
  <node name="M20_FightUIView" size={SCREEN}>
    <M20_FightUIView UItype={GameSeting.TweenType.Not} expProgress="exp" />
    <node name="bg" size={SCREEN}>
      <Widget left={0} right={0} top={0} bottom={0} />
      <node name="topUI" size={[750, 130]}>
        <Widget left={0} right={0} top={0} />
        <ScreenMatch />
        <IconButton name="btnpause" image="img/kit/pause" size={ICON} click={{ handler: 'pauseGame' }}>
          <Widget left={20} top={20} />
        </IconButton>
        <Sliced name="title" image="img/kit/price" size={[230, 84]} x={-140} y={7}>
          <Button clickEvents={[{ handler: 'onClickTTTTTTTTTs' }]} />
          <Caption name="roundlab" fontSize={30} y={18} size={[210, 38]} />
          <Caption name="passLab" fontSize={22} y={-18} size={[210, 30]} />
        </Sliced>
        <Sliced name="expProgress" image="img/kit/bar_back" size={[190, 36]} x={90} y={7}>
          <Fill name="exp" image="img/kit/bar_yellow" size={[180, 26]} />
          <Picture image="img/kit/round" size={[56, 56]} x={-96}>
            <Caption name="lvText" text="1" fontSize={28} digits />
          </Picture>
        </Sliced>
        <Counter name="huobi" icon="img/icon/c15" size={[150, 46]} x={286} y={7}>
          <GoodsUIItem Ename="15" KnapsackName="MBackpackHero" />
        </Counter>
        <node name="PassType_3" x={180} y={7} active={false}>
          <Sliced name="countdown" image="img/kit/pill" size={[150, 50]} x={-70}>
            <Caption name="time" text="05:00" fontSize={30} digits />
          </Sliced>
          <Sliced image="img/kit/pill" size={[150, 50]} x={100}>
            <Picture image="img/kit/tab_fight" size={[48, 48]} x={-50} />
            <Caption name="labelArr0" text="0" fontSize={30} x={16} digits />
          </Sliced>
        </node>
        <node size={BUFFS}>
          <Widget left={8} top={116} />
          <BuffStrip size={BUFFS} />
        </node>
      </node>

      <node name="equipList" size={[700, 80]}>
        <Widget bottom={6} horizontalCenter={0} />
        <Layout
          type={LayoutType.GRID}
          resizeMode={ResizeMode.CONTAINER}
          affectedByScale
          spacingX={ENTRY_GAP}
          spacingY={ENTRY_GAP}
        />
        <node name="entry" size={TILE}>
          <Picture name="frame" image="img/ModeBackpackHero/bg_icon_01" size={TILE} />
          <Picture name="icon" size={[60, 60]} y={2} />
          <node name="cooldown" size={[66, 66]} opacity={130} color="#000000">
            <Sprite spriteFrame="img/kit/white" type={SpriteType.FILLED} fillType={FillType.VERTICAL} />
          </node>
        </node>
      </node>
      <node name="speed" size={[92, 92]}>
        <Widget right={16} bottom={150} />
        <SpeedButton />
      </node>
    </node>
  </node>
);
