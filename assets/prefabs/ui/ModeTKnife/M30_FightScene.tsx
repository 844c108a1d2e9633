import { M30_FightScene } from '#game/module/ModeThrowingKnife/view/M30_FightScene';
import { MiniGameScene } from '#kit';

export default <MiniGameScene name="M30_FightScene" view={<M30_FightScene />} />;
