import { Button, Layout, LayoutType, ResizeMode, Widget } from '#engine';
import { GameSkeleton } from '#game/component/GameSkeleton';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { GameSeting } from '#game/GameSeting';
import { GoldMineBar } from '#game/module/ModeChains/view/GoldMineBar';
import { M33_FightUIView } from '#game/module/ModeChains/view/M33_FightUIView';
import { Bar, BuffStrip, Caption, IconButton, Picture, Rich, SCREEN, Sliced } from '#kit';

const ICON = [76, 76] as const;
/** Between the level and the button on the right: two rows of it hold twenty. */
const BUFFS = [340, 0] as const;

export default (
  <node name="M33_FightUIView" size={SCREEN}>
    <M33_FightUIView UItype={GameSeting.TweenType.Not} />
    <node name="bg" size={SCREEN}>
      <Widget left={0} right={0} top={0} bottom={0} />
      <node name="topUI" size={[750, 130]}>
        <Widget left={0} right={0} top={0} />
        <ScreenMatch />
        {/* Beside the button: the dragons come in at the middle. */}
        <Sliced name="title" image="img/kit/well" size={[206, 48]}>
          <Widget left={106} top={14} />
          <Button clickEvents={[{ handler: 'onClickTTTTTTTTTs' }]} />
          <Layout
            type={LayoutType.VERTICAL}
            resizeMode={ResizeMode.CONTAINER}
            paddingTop={4}
            paddingBottom={8}
          />
          <Caption name="level" fontSize={26} size={[180, 40]} />
          <Rich name="diff" fontSize={20} />
        </Sliced>
        <node size={BUFFS}>
          <Widget left={314} top={14} />
          <BuffStrip size={BUFFS} itemScale={0.76} plate="img/kit/well" />
        </node>
        <IconButton name="btnpause" image="img/kit/pause" size={ICON} click={{ handler: 'pauseGame' }}>
          <Widget left={20} top={20} />
        </IconButton>
        <IconButton image="img/kit/tab_fight" size={ICON} click={{ handler: 'onClickDamagePanel' }}>
          <Widget right={20} top={20} />
        </IconButton>
        {/* Below two rows of boosts, above his horns. */}
        <node name="BossLifeBar" size={[320, 60]} y={-62} active={false}>
          <Bar name="progressBar" hue="red" progress={1} size={[250, 36]} x={30} />
          <Picture image="img/ModeChains/icon_boss" size={[80, 80]} x={-126} />
        </node>
      </node>

      <node name="packLayout" size={[400, 60]} y={480}>
        <Layout type={LayoutType.HORIZONTAL} resizeMode={ResizeMode.CONTAINER} spacingX={-40} />
        <Picture name="ball" size={[100, 100]} scale={0.5} active={false} />
      </node>

      <node name="BoxBar" size={[420, 60]} y={430} active={false}>
        <GoldMineBar />
        <Bar name="bar" size={[360, 36]}>
          <Caption name="count" fontSize={24} digits />
        </Bar>
        <node name="box" scale={0.5} x={-200} y={-22}>
          <GameSkeleton type={GameSeting.TweenType.Not} />
        </node>
      </node>

      <node name="bottomUI" size={[750, 300]}>
        <Widget left={0} right={0} bottom={120} />
        {/* The hand swings above the hero's head. */}
        <node name="hint" y={40} active={false}>
          <Sliced image="img/kit/toast" size={[520, 64]} y={40}>
            <Caption text="按住屏幕可左右移动" fontSize={32} />
          </Sliced>
          <Picture name="finger" image="img/fx/hand" y={-50} />
        </node>
        <Sliced name="shootHint" image="img/kit/toast" size={[420, 64]} active={false}>
          <Caption text="点击发射箭矢" fontSize={32} />
        </Sliced>
      </node>
    </node>
  </node>
);
