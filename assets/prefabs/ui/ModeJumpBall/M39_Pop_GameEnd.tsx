import { M39_Pop_GameEnd } from '#game/module/ModeJumpBall/view/M39_Pop_GameEnd';
import { ContinueButton, LevelEndPopup } from '#kit';

export default (
  <LevelEndPopup name="M39_Pop_GameEnd" view={<M39_Pop_GameEnd />} bannerStyle="ribbon">
    <ContinueButton text="再次挑战" y={-260} click={{ handler: 'onBtn', data: 'Replay' }} />
  </LevelEndPopup>
);
