import { HitEffect } from '#kit';

export default <HitEffect name="Effect_HitFire" figure="bones/skill/fx_hit_fire" />;
