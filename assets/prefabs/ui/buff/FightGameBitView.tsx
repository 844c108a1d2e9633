import { FightGameBitView } from '#game/module/fight/buff/view/FightGameBitView';
import { treasures } from './FightPassiveSkillView';

export default treasures('FightGameBitView', <FightGameBitView />);
