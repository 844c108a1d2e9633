import { picture, place } from '../../style/draw';
import { cloud } from '../../style/scenery';

/** Cloud banks that hide the field when the boss arrives. */
export default {
  'img/ModeChains/bg/yun01': picture(
    500,
    250,
    place(250, 162, 2.35, () => cloud()),
  ),
  'img/ModeChains/bg/yun02': picture(
    500,
    250,
    place(250, 162, 2.35, () => cloud('#f1f7ff', '#bcd6f5'), 0, true),
  ),
};
