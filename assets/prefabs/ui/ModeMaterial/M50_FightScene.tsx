import { M50_FightScene } from '#game/module/ModeMaterial/view/M50_FightScene';
import { LevelField } from '#kit';

export default <LevelField name="M50_FightScene" view={<M50_FightScene />} />;
