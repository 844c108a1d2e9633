import { M38_FightScene } from '#game/module/ModeGuardingMid/view/M38_FightScene';
import { MiniGameScene } from '#kit';

export default <MiniGameScene name="M38_FightScene" view={<M38_FightScene />} hasDefenseLine />;
