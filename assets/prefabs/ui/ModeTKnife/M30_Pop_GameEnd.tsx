import { M30_Pop_GameEnd } from '#game/module/ModeThrowingKnife/view/M30_Pop_GameEnd';
import { Caption, LevelEndPopup } from '#kit';

export default (
  <LevelEndPopup name="M30_Pop_GameEnd" view={<M30_Pop_GameEnd />}>
    <Caption
      name="nextRival"
      text="下一个对手在玩法合集里等你"
      fontSize={34}
      outlineWidth={4}
      y={230}
      size={[640, 50]}
    />
  </LevelEndPopup>
);
