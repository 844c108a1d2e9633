import { M20_FightBuffView } from '#game/module/ModeBackpackHero/view/M20_FightBuffView';
import { CardChoice, GLOOM, Popup } from '#kit';

export default (
  <Popup name="M20_FightBuffView" view={<M20_FightBuffView />} shade={GLOOM}>
    <CardChoice />
  </Popup>
);
