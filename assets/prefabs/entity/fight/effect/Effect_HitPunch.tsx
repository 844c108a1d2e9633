import { HitEffect } from '#kit';

export default <HitEffect name="Effect_HitPunch" skeleton="bones/skill/fx_hit_punch" />;
