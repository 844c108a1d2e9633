import { HitEffect } from '#kit';

export default <HitEffect name="Effect_HitIce" skeleton="bones/skill/fx_hit_ice" />;
