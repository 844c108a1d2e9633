import { M34_FightScene } from '#game/module/ModeTideDefend/view/M34_FightScene';
import { LevelField } from '#kit';

export default <LevelField name="M34_FightScene" view={<M34_FightScene />} hasDefenseLine />;
