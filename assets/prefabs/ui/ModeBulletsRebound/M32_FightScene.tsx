import { M32_FightScene } from '#game/module/ModeBulletsRebound/view/M32_FightScene';
import { LevelField } from '#kit';

export default <LevelField name="M32_FightScene" view={<M32_FightScene />} />;
