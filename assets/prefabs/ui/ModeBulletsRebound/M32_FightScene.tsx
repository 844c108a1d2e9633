import { M32_FightScene } from '#game/module/ModeBulletsRebound/view/M32_FightScene';
import { MiniGameScene } from '#kit';

export default <MiniGameScene name="M32_FightScene" view={<M32_FightScene />} />;
