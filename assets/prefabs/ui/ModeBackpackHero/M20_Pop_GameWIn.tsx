import { M20_Pop_GameWIn } from '#game/module/ModeBackpackHero/view/M20_Pop_GameWIn';
import { RunEndPopup } from '#kit';

export default (
  <RunEndPopup
    name="M20_Pop_GameWIn"
    view={<M20_Pop_GameWIn />}
    title="恭喜过关"
    bannerImagePath="img/common/img_slbt"
    image="img/ModeChains/ui/img_sl"
    isWon
  />
);
