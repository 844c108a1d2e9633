import { Widget } from '#engine';
import { M36_FightUIView } from '#game/module/ModeAllOutAttack/view/M36_FightUIView';
import { BossBar, LevelOverlay } from '#kit';

export default (
  <LevelOverlay name="M36_FightUIView" view={<M36_FightUIView />} hint="按住屏幕可左右移动" hintY={-425}>
    <BossBar barName="baseHealth" textName="percent" text="100" size={[440, 44]}>
      <Widget top={36} horizontalCenter={0} />
    </BossBar>
  </LevelOverlay>
);
