import { M31_Pop_GameEnd } from '#game/module/ModePickUpBullets/view/M31_Pop_GameEnd';
import { Caption, ColoredProgressBar, LevelEndPopup, SlicedPicture } from '#kit';

export default (
  <LevelEndPopup
    name="M31_Pop_GameEnd"
    view={<M31_Pop_GameEnd />}
    defeatReason="你被打倒了"
    defeatedHeroY={530}
  >
    <SlicedPicture name="statistics" image="img/kit/toast" size={[560, 260]} y={60}>
      <Caption text="坚持时间" x={-150} y={80} size={[220, 44]} />
      <Caption name="seconds" x={130} y={80} size={[220, 44]} useDigitImages />
      <Caption text="消灭敌人" x={-150} y={20} size={[220, 44]} />
      <Caption name="kills" x={130} y={20} size={[220, 44]} useDigitImages />
      <ColoredProgressBar name="progress" size={[420, 40]} y={-60}>
        <Caption name="percent" fontSize={26} size={[200, 36]} useDigitImages />
      </ColoredProgressBar>
    </SlicedPicture>
  </LevelEndPopup>
);
