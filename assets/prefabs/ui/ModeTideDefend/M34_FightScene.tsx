import { M34_FightScene } from '#game/module/ModeTideDefend/view/M34_FightScene';
import { MiniGameScene } from '#kit';

export default <MiniGameScene name="M34_FightScene" view={<M34_FightScene />} hasDefenseLine />;
