import { M50_Pop_GameEnd } from '#game/module/ModeMaterial/view/M50_Pop_GameEnd';
import { ContinueButton, LevelEndPopup } from '#kit';

export default (
  <LevelEndPopup name="M50_Pop_GameEnd" view={<M50_Pop_GameEnd />} bannerStyle="ribbon">
    <ContinueButton text="再次挑战" y={-260} click={{ handler: 'onBtn', data: 'Replay' }} />
  </LevelEndPopup>
);
