import { M50_FightScene } from '#game/module/ModeMaterial/view/M50_FightScene';
import { MiniGameScene } from '#kit';

export default <MiniGameScene name="M50_FightScene" view={<M50_FightScene />} />;
