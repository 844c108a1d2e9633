import { M50_Pop_GameEnd } from '#game/module/ModeMaterial/view/M50_Pop_GameEnd';
import { LevelEnd, WayOn } from '#kit';

export default (
  <LevelEnd name="M50_Pop_GameEnd" view={<M50_Pop_GameEnd />} banners="ribbon">
    <WayOn text="再次挑战" y={-260} click={{ handler: 'onBtn', data: 'Replay' }} />
  </LevelEnd>
);
