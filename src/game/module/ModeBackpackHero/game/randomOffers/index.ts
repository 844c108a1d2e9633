import { ModeBackpackHeroModel } from '#game/module/lobby/ModeBackpackHeroModel';
import { pickOffers } from './pickOffers';
import { pickRandomCards } from './pickRandomCards';

ModeBackpackHeroModel.instance.fightPropWidth = pickOffers;
ModeBackpackHeroModel.instance.fightBuffWidth = pickRandomCards;
