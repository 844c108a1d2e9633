import { HitEffect } from '#kit';

export default <HitEffect name="Effect_HitSpark" figure="bones/skill/fx_hit_spark" />;
