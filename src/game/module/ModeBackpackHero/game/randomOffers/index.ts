import { ModeBackpackHeroModel } from '../../ModeBackpackHeroModel';
import type { BackpackWorld } from '../BackpackWorld';
import { pickOffers } from './pickOffers';
import { pickRandomCards } from './pickRandomCards';

const { instance } = ModeBackpackHeroModel;
instance.fightPropWidth = (...how) => pickOffers(instance.game as BackpackWorld, ...how);
instance.fightBuffWidth = (...how) => pickRandomCards(instance.game as BackpackWorld, ...how);
