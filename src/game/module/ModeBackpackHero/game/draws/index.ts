import { ModeBackpackHeroModel } from '../../ModeBackpackHeroModel';
import type { PackWorld } from '../PackWorld';
import { drawBuffs } from './drawBuffs';
import { drawOffers } from './drawOffers';

const { instance } = ModeBackpackHeroModel;
instance.fightPropWidth = (...how) => drawOffers(instance.game as PackWorld, ...how);
instance.fightBuffWidth = (...how) => drawBuffs(instance.game as PackWorld, ...how);
