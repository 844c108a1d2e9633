import { HitEffect } from '#kit';

export default <HitEffect name="Effect_HitIce" figure="bones/skill/fx_hit_ice" />;
