import { M35_FightScene } from '#game/module/ModeManGuards/view/M35_FightScene';
import { MiniGameScene } from '#kit';

export default <MiniGameScene name="M35_FightScene" view={<M35_FightScene />} />;
