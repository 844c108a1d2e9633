import { M35_FightScene } from '#game/module/ModeManGuards/view/M35_FightScene';
import { LevelField } from '#kit';

export default <LevelField name="M35_FightScene" view={<M35_FightScene />} />;
