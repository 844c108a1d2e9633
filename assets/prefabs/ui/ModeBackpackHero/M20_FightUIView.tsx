/*
 * Lays out the interface over the backpack battle: status and pause button at the top, equipment
 * icons at the bottom and the speed button at the right. Widgets pin these groups to the screen's
 * edges, while the parts inside the top bar have fixed offsets from its center. `M20_FightUIView`
 * on the root gets the name of the experience bar's fill through `expProgress`.
 */
import { Button, FillType, Layout, LayoutType, ResizeMode, Sprite, SpriteType, Widget } from '#engine';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { GameSeting } from '#game/GameSeting';
import { GoodsUIItem } from '#game/module/item/GoodsUIItem';
import { EQUIPMENT_ICON_GAP, M20_FightUIView } from '#game/module/ModeBackpackHero/view/M20_FightUIView';
import {
  BarFill,
  BuffStrip,
  Caption,
  CurrencyCounter,
  IconButton,
  Picture,
  SCREEN_SIZE,
  SlicedPicture,
  SpeedButton,
} from '#kit';

/**
 * Pinned 20 from the top, the button ends at 96. The buff strip starts at 116, so a taller button
 * would need a lower strip.
 */
const PAUSE_BUTTON_SIZE = [76, 76] as const;
/**
 * Size of the area with the hero's buffs, which has space for two columns of icons. In a single column, the many buffs
 * of a coin challenge would extend below the screen.
 */
const BUFF_STRIP_SIZE = [98, 0] as const;
/**
 * Used for the entry and its frame. The icon is smaller, and the cooldown comes last so that its
 * half-transparent black covers the icon.
 */
const SKILL_ICON_SIZE = [76, 76] as const;

/**
 * `PassType_3` spans x = 35 to 355 and so takes the place of the experience bar and the currency
 * counter; it starts inactive and shouldn't be shown together with them. The gap between equipment
 * icons comes from the view's module, so that layout and view use the same value. The speed button
 * sits in a node of its own, which carries the widget; its list opens upwards from there.
 */
export default (
  <node name="M20_FightUIView" size={SCREEN_SIZE}>
    <M20_FightUIView UItype={GameSeting.TweenType.Not} expProgress="exp" />
    <node name="bg" size={SCREEN_SIZE}>
      <Widget left={0} right={0} top={0} bottom={0} />
      <node name="topUI" size={[750, 130]}>
        <Widget left={0} right={0} top={0} />
        <ScreenMatch />
        <IconButton
          name="btnpause"
          image="img/kit/pause"
          size={PAUSE_BUTTON_SIZE}
          click={{ handler: 'pauseGame' }}
        >
          <Widget left={20} top={20} />
        </IconButton>
        <SlicedPicture name="title" image="img/kit/price" size={[230, 84]} x={-140} y={7}>
          <Button clickEvents={[{ handler: 'onClickTTTTTTTTTs' }]} />
          <Caption name="roundlab" fontSize={30} y={18} size={[210, 38]} />
          <Caption name="passLab" fontSize={22} y={-18} size={[210, 30]} />
        </SlicedPicture>
        <SlicedPicture name="expProgress" image="img/kit/bar_back" size={[190, 36]} x={90} y={7}>
          <BarFill name="exp" image="img/kit/bar_yellow" size={[180, 26]} />
          <Picture image="img/kit/round" size={[56, 56]} x={-96}>
            <Caption name="lvText" text="1" fontSize={28} useDigitImages />
          </Picture>
        </SlicedPicture>
        <CurrencyCounter name="huobi" icon="img/icon/c15" size={[150, 46]} x={286} y={7}>
          <GoodsUIItem Ename="15" KnapsackName="MBackpackHero" />
        </CurrencyCounter>
        <node name="PassType_3" x={180} y={7} active={false}>
          <SlicedPicture name="countdown" image="img/kit/pill" size={[150, 50]} x={-70}>
            <Caption name="time" text="05:00" fontSize={30} useDigitImages />
          </SlicedPicture>
          <SlicedPicture image="img/kit/pill" size={[150, 50]} x={100}>
            <Picture image="img/kit/tab_fight" size={[48, 48]} x={-50} />
            <Caption name="labelArr0" text="0" fontSize={30} x={16} useDigitImages />
          </SlicedPicture>
        </node>
        <node size={BUFF_STRIP_SIZE}>
          <Widget left={8} top={116} />
          <BuffStrip size={BUFF_STRIP_SIZE} />
        </node>
      </node>

      <node name="equipList" size={[700, 80]}>
        <Widget bottom={6} horizontalCenter={0} />
        <Layout
          type={LayoutType.GRID}
          resizeMode={ResizeMode.FIT_CHILDREN}
          affectedByScale
          spacingX={EQUIPMENT_ICON_GAP}
          spacingY={EQUIPMENT_ICON_GAP}
        />
        <node name="entry" size={SKILL_ICON_SIZE}>
          <Picture name="frame" image="img/ModeBackpackHero/bg_icon_01" size={SKILL_ICON_SIZE} />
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
