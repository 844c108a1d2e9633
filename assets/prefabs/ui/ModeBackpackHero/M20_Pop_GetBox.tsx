import { Layout, LayoutType, ResizeMode, Skeleton, Button as Tap, Widget } from '#engine';
import { GameSeting } from '#game/GameSeting';
import { M20_Pop_GetBox } from '#game/module/lobby/boxes/M20_Pop_GetBox';
import { Caption, DARK_BACKDROP_OPACITY, Picture, Popup, RotatingRays, SCREEN_SIZE, TitleBar } from '#kit';

export default (
  <Popup
    name="M20_Pop_GetBox"
    view={<M20_Pop_GetBox UItype={GameSeting.TweenType.Not} />}
    backdropOpacity={DARK_BACKDROP_OPACITY}
  >
    <RotatingRays seconds={0.6} />
    <TitleBar titleNodeName="boxName" size={[480, 104]} y={400} />
    <Picture name="box" size={[400, 360]} />
    <node name="burst" active={false}>
      <Skeleton skeletonData="bones/ui/fx_turntable_in" loop={false} />
    </node>
    <node name="rewards" size={[620, 110]}>
      <Layout type={LayoutType.GRID} resizeMode={ResizeMode.FIT_CHILDREN} spacingX={16} spacingY={18} />
    </node>
    <Caption name="hint" text="打开宝箱" fontSize={34} outlineWidth={4} y={-440} />
    <node name="tap" size={SCREEN_SIZE}>
      <Widget left={0} right={0} top={0} bottom={0} />
      <Tap clickEvents={[{ handler: 'getReward' }]} zoomScale={1} />
    </node>
  </Popup>
);
