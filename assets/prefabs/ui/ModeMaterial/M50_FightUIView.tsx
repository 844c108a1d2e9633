import { M50_FightUIView } from '#game/module/ModeMaterial/view/M50_FightUIView';
import { LevelOverlay } from '#kit';

export default <LevelOverlay name="M50_FightUIView" view={<M50_FightUIView />} />;
