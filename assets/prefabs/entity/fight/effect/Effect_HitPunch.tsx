import { HitEffect } from '#kit';

export default <HitEffect name="Effect_HitPunch" figure="bones/skill/fx_hit_punch" />;
