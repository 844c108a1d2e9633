import { Widget } from '#engine';
import { M38_FightUIView } from '#game/module/ModeGuardingMid/view/M38_FightUIView';
import { Bar, LevelOverlay, Rich } from '#kit';

export default (
  <LevelOverlay
    name="M38_FightUIView"
    view={<M38_FightUIView />}
    goal="别让僵尸冲过小帅"
    hint="拖动小帅，对着门开火"
    handBottom={80}
  >
    <node name="bottonUI" size={[750, 120]}>
      <Widget bottom={0} horizontalCenter={0} />
      <Bar name="my_progressbar" size={[300, 30]} y={30} />
      <Rich name="richText" fontSize={22} y={-22} />
    </node>
  </LevelOverlay>
);
