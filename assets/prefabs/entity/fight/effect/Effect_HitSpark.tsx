import { HitEffect } from '#kit';

export default <HitEffect name="Effect_HitSpark" skeleton="bones/skill/fx_hit_spark" />;
