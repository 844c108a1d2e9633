import { Button, Layout, LayoutType, ResizeMode, Widget } from '#engine';
import { GameSkeleton } from '#game/component/GameSkeleton';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { GameSeting } from '#game/GameSeting';
import { GoldMineBar } from '#game/module/ModeChains/view/GoldMineBar';
import { M33_FightUIView } from '#game/module/ModeChains/view/M33_FightUIView';
import {
  BuffStrip,
  Caption,
  ColoredProgressBar,
  IconButton,
  Picture,
  RichCaption,
  SCREEN_SIZE,
  SlicedPicture,
} from '#kit';

const ICON_BUTTON_SIZE = [76, 76] as const;
/**
 * Size of the strip with the hero's buffs, which fits between the title and the button on the right. Its two rows are
 * enough for twenty buffs.
 */
const BUFF_STRIP_SIZE = [340, 0] as const;

export default (
  <node name="M33_FightUIView" size={SCREEN_SIZE}>
    <M33_FightUIView UItype={GameSeting.TweenType.Not} />
    <node name="bg" size={SCREEN_SIZE}>
      <Widget left={0} right={0} top={0} bottom={0} />
      <node name="topUI" size={[750, 130]}>
        <Widget left={0} right={0} top={0} />
        <ScreenMatch />
        {/* The title is next to the pause button, because the dragons enter in the middle of the screen. */}
        <SlicedPicture name="title" image="img/kit/well" size={[206, 48]}>
          <Widget left={106} top={14} />
          <Button clickEvents={[{ handler: 'onClickTTTTTTTTTs' }]} />
          <Layout
            type={LayoutType.VERTICAL}
            resizeMode={ResizeMode.FIT_CHILDREN}
            paddingTop={4}
            paddingBottom={8}
          />
          <Caption name="level" fontSize={26} size={[180, 40]} />
          <RichCaption name="diff" fontSize={20} />
        </SlicedPicture>
        <node size={BUFF_STRIP_SIZE}>
          <Widget left={314} top={14} />
          <BuffStrip size={BUFF_STRIP_SIZE} itemScale={0.76} backgroundImagePath="img/kit/well" />
        </node>
        <IconButton
          name="btnpause"
          image="img/kit/pause"
          size={ICON_BUTTON_SIZE}
          click={{ handler: 'pauseGame' }}
        >
          <Widget left={20} top={20} />
        </IconButton>
        <IconButton
          image="img/kit/tab_fight"
          size={ICON_BUTTON_SIZE}
          click={{ handler: 'onClickDamagePanel' }}
        >
          <Widget right={20} top={20} />
        </IconButton>
        {/* The life bar is below two rows of buffs, and above the boss's horns. */}
        <node name="BossLifeBar" size={[320, 60]} y={-62} active={false}>
          <ColoredProgressBar name="progressBar" fillColor="red" progress={1} size={[250, 36]} x={30} />
          <Picture image="img/ModeChains/icon_boss" size={[80, 80]} x={-126} />
        </node>
      </node>

      <node name="packLayout" size={[400, 60]} y={480}>
        <Layout type={LayoutType.HORIZONTAL} resizeMode={ResizeMode.FIT_CHILDREN} spacingX={-40} />
        <Picture name="ball" size={[100, 100]} scale={0.5} active={false} />
      </node>

      <node name="BoxBar" size={[420, 60]} y={430} active={false}>
        <GoldMineBar />
        <ColoredProgressBar name="bar" size={[360, 36]}>
          <Caption name="count" fontSize={24} useDigitImages />
        </ColoredProgressBar>
        <node name="box" scale={0.5} x={-200} y={-22}>
          <GameSkeleton type={GameSeting.TweenType.Not} />
        </node>
      </node>

      <node name="bottomUI" size={[750, 300]}>
        <Widget left={0} right={0} bottom={120} />
        {/* Instructions for new players. A hand moves from side to side above the hero's head. */}
        <node name="hint" y={40} active={false}>
          <SlicedPicture image="img/kit/toast" size={[520, 64]} y={40}>
            <Caption text="按住屏幕可左右移动" fontSize={32} />
          </SlicedPicture>
          <Picture name="finger" image="img/fx/hand" y={-50} />
        </node>
        <SlicedPicture name="shootHint" image="img/kit/toast" size={[420, 64]} active={false}>
          <Caption text="点击发射箭矢" fontSize={32} />
        </SlicedPicture>
      </node>
    </node>
  </node>
);
