/*
 * Offers the shared choice of buff cards in a popup, with the backdrop opacity kept for such
 * choices.
 */
import { M20_FightBuffView } from '#game/module/ModeBackpackHero/view/M20_FightBuffView';
import { BuffCardChoice, CARD_CHOICE_BACKDROP_OPACITY, Popup } from '#kit';

export default (
  <Popup name="M20_FightBuffView" view={<M20_FightBuffView />} backdropOpacity={CARD_CHOICE_BACKDROP_OPACITY}>
    <BuffCardChoice />
  </Popup>
);
