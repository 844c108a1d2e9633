import { Widget } from '#engine';
import { M31_FightUIView } from '#game/module/ModePickUpBullets/view/M31_FightUIView';
import { IconButton, LevelOverlay } from '#kit';

export default (
  <LevelOverlay name="M31_FightUIView" view={<M31_FightUIView />} hint="按住屏幕可左右移动">
    {/* Who is coming? */}
    <IconButton image="img/kit/search" size={[76, 76]} click={{ handler: 'onBtn', data: 'Lock' }}>
      <Widget right={20} top={20} />
    </IconButton>
  </LevelOverlay>
);
