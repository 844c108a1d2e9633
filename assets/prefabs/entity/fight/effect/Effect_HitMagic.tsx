import { HitEffect } from '#kit';

export default <HitEffect name="Effect_HitMagic" skeleton="bones/skill/fx_hit_magic" />;
