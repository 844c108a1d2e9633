import { Layout, LayoutType, ResizeMode, Widget } from '#engine';
import { M32_FightUIView } from '#game/module/ModeBulletsRebound/view/M32_FightUIView';
import { DuelLifeBars, LevelOverlay, MESSAGE_TOP_MARGIN_WITH_HEADER, Picture } from '#kit';

export default (
  <LevelOverlay
    name="M32_FightUIView"
    view={<M32_FightUIView />}
    goalText="打倒对手，子弹会反弹"
    hintText="拖动瞄准，松手发射"
    messageTopMargin={MESSAGE_TOP_MARGIN_WITH_HEADER}
    tutorialHandY={330}
  >
    <DuelLifeBars />
    <node name="shots" size={[400, 50]}>
      <Widget bottom={10} horizontalCenter={0} />
      <Layout type={LayoutType.HORIZONTAL} resizeMode={ResizeMode.FIT_CHILDREN} spacingX={8} />
      <Picture image="img/ModeBulletsRebound/img_bullet1" size={[30, 50]} />
    </node>
  </LevelOverlay>
);
