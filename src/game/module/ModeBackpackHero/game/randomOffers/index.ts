import { ModeBackpackHeroModel } from '../../ModeBackpackHeroModel';
import type { BackpackWorld } from '../BackpackWorld';
import { pickCards } from './pickCards';
import { pickOffers } from './pickOffers';

const { instance } = ModeBackpackHeroModel;
instance.fightPropWidth = (...how) => pickOffers(instance.game as BackpackWorld, ...how);
instance.fightBuffWidth = (...how) => pickCards(instance.game as BackpackWorld, ...how);
