import { Align, Layout, LayoutType, Overflow, ResizeMode, Widget } from '#engine';
import { M33_Pop_Revive } from '#game/module/ModeChains/view/M33_Pop_Revive';
import {
  Button,
  Caption,
  LIGHT_BACKDROP_OPACITY,
  MessagePanel,
  PanelText,
  Picture,
  Popup,
  TitleBar,
} from '#kit';

/**
 * A pop-up that offers a revive. It is at the bottom of the screen and has a light backdrop, so that the player can see
 * how much of the dragon is left.
 */
export default (
  <Popup name="M33_Pop_Revive" view={<M33_Pop_Revive />} backdropOpacity={LIGHT_BACKDROP_OPACITY}>
    <MessagePanel size={[640, 380]} anchor={[0.5, 0]}>
      <Widget bottom={36} />
      <TitleBar text="是否复活" size={[440, 92]} />
      <PanelText
        text="复活后把龙按原路径击退一定距离 无敌5秒!"
        fontSize={28}
        align={Align.CENTER}
        overflow={Overflow.RESIZE_HEIGHT}
        size={[560, 40]}
      />
      <PanelText text="(技术主播从不复活,体面主播随便复活)" fontSize={22} opacity={170} size={[560, 26]} />
      <node size={[560, 130]}>
        <Layout type={LayoutType.HORIZONTAL} resizeMode={ResizeMode.FIT_CHILDREN} spacingX={40} />
        <Button name="giveUp" text="返回" kind="blue" size={[200, 84]} click={{ handler: 'onClickGiveUp' }} />
        <Button
          name="revive"
          requiredAction="video"
          viewScene="BagAdRevive"
          size={[330, 126]}
          click={{ handler: 'onClickRelive' }}
        >
          <Picture name="nodeArr0" image="img/ui/icon_tltq_sx0" size={[44, 44]} x={-120} y={3} />
          <Caption text="复活" fontSize={42} outlineWidth={4} x={22} y={20} size={[230, 56]} />
          <Caption name="labelArr0" text="(3/3)" fontSize={28} x={22} y={-30} />
        </Button>
      </node>
    </MessagePanel>
  </Popup>
);
