import { M30_FightScene } from '#game/module/ModeThrowingKnife/view/M30_FightScene';
import { LevelField } from '#kit';

export default <LevelField name="M30_FightScene" view={<M30_FightScene />} />;
