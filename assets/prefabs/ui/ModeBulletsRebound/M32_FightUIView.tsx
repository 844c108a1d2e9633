import { Layout, LayoutType, ResizeMode, Widget } from '#engine';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { M32_FightUIView } from '#game/module/ModeBulletsRebound/view/M32_FightUIView';
import { Bar, LevelOverlay, Picture } from '#kit';

export default (
  <LevelOverlay name="M32_FightUIView" view={<M32_FightUIView />} hint="拖动瞄准，松手发射" hintBottom={850}>
    <node name="lives" size={[520, 70]}>
      <Widget top={24} horizontalCenter={40} />
      <ScreenMatch />
      <Picture name="roleIcon" size={[60, 60]} x={-230} />
      <Bar name="roleBar" hue="green" progress={1} size={[180, 32]} x={-105} />
      <Bar name="enemyBar" hue="red" progress={1} size={[180, 32]} x={105} />
      <Picture name="enemyIcon" size={[60, 60]} x={230} />
    </node>
    <node name="shots" size={[400, 50]}>
      <Widget bottom={10} horizontalCenter={0} />
      <Layout type={LayoutType.HORIZONTAL} resizeMode={ResizeMode.CONTAINER} spacingX={8} />
      <Picture image="img/ModeBulletsRebound/img_bullet1" size={[30, 50]} />
    </node>
  </LevelOverlay>
);
