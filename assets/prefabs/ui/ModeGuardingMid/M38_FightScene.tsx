import { M38_FightScene } from '#game/module/ModeGuardingMid/view/M38_FightScene';
import { LevelField } from '#kit';

export default <LevelField name="M38_FightScene" view={<M38_FightScene />} hasDefenseLine />;
