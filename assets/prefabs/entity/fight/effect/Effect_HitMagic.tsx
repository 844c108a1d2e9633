import { HitEffect } from '#kit';

export default <HitEffect name="Effect_HitMagic" figure="bones/skill/fx_hit_magic" />;
