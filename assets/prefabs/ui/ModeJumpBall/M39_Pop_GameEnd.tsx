import { M39_Pop_GameEnd } from '#game/module/ModeJumpBall/view/M39_Pop_GameEnd';
import { Button, LevelEnd } from '#kit';

export default (
  <LevelEnd name="M39_Pop_GameEnd" view={<M39_Pop_GameEnd />} banners="ribbon">
    <Button text="再次挑战" size={[300, 110]} y={-160} click={{ handler: 'onBtn', data: 'Replay' }} />
  </LevelEnd>
);
