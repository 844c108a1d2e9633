import { M39_Pop_GameEnd } from '#game/module/ModeJumpBall/view/M39_Pop_GameEnd';
import { ContinueButton, LevelEnd } from '#kit';

export default (
  <LevelEnd name="M39_Pop_GameEnd" view={<M39_Pop_GameEnd />} bannerStyle="ribbon">
    <ContinueButton text="再次挑战" y={-260} click={{ handler: 'onBtn', data: 'Replay' }} />
  </LevelEnd>
);
