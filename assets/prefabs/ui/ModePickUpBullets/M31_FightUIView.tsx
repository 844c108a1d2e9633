import { Widget } from '#engine';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { M31_FightUIView } from '#game/module/ModePickUpBullets/view/M31_FightUIView';
import { IconButton, LevelOverlay } from '#kit';

export default (
  <LevelOverlay
    name="M31_FightUIView"
    view={<M31_FightUIView />}
    goalText="用子弹挡住僵尸"
    hintText="拖动枪，跟着红色的门"
    tutorialHandY={490}
  >
    {/* Button that moves the camera to the approaching enemies. */}
    <IconButton image="img/kit/search" size={[76, 76]} click={{ handler: 'onBtn', data: 'Lock' }}>
      <Widget right={20} top={20} />
      <ScreenMatch />
    </IconButton>
  </LevelOverlay>
);
