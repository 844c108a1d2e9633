import { FightGameBitView } from '#game/module/fight/buff/view/FightGameBitView';
import { createTreasurePopup } from './FightPassiveSkillView';

export default createTreasurePopup('FightGameBitView', <FightGameBitView />);
