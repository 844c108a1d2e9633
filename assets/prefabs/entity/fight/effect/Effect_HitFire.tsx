import { HitEffect } from '#kit';

export default <HitEffect name="Effect_HitFire" skeleton="bones/skill/fx_hit_fire" />;
