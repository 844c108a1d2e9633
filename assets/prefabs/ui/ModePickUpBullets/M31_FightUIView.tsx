import { M31_FightUIView } from '#game/module/ModePickUpBullets/view/M31_FightUIView';
import { LevelOverlay } from '#kit';

export default <LevelOverlay name="M31_FightUIView" view={<M31_FightUIView />} hint="按住屏幕可左右移动" />;
