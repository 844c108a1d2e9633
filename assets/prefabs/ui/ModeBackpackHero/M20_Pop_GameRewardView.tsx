import { Layout, LayoutType, ResizeMode } from '#engine';
import { M20_Pop_GameRewardView } from '#game/module/lobby/notices/M20_Pop_GameRewardView';
import { Caption, DARK_BACKDROP_OPACITY, Popup, RotatingRays, TitleBar } from '#kit';

export default (
  <Popup
    name="M20_Pop_GameRewardView"
    view={<M20_Pop_GameRewardView />}
    backdropOpacity={DARK_BACKDROP_OPACITY}
  >
    <RotatingRays y={60} />
    <TitleBar text="你获得了" size={[480, 104]} y={260} />
    <node name="rewards" size={[600, 110]} anchor={[0.5, 1]} y={150}>
      <Layout type={LayoutType.GRID} resizeMode={ResizeMode.FIT_CHILDREN} spacingX={16} spacingY={18} />
    </node>
    <Caption text="点击空白继续" fontSize={28} y={-460}></Caption>
  </Popup>
);
