import { M34_FightUIView } from '#game/module/ModeTideDefend/view/M34_FightUIView';
import { LevelOverlay } from '#kit';

export default <LevelOverlay name="M34_FightUIView" view={<M34_FightUIView />} hint="按住屏幕可左右移动" />;
