/*
 * Builds the control that sets the fight speed: a round button with a list of speed pictures above
 * it. Both kinds of click go to the node named `name`, which holds `AccelerateCtr`: the round
 * button calls `onOpen`, and a picture calls `onClick` with its speed as a string. Every speed but
 * 1 carries a video icon.
 */
import { Button, Layout, LayoutType, ResizeMode } from '#engine';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { AccelerateCtr } from '#game/module/fight/ui/AccelerateCtr';
import { Picture, SlicedPicture } from './Picture';

/** Speeds that the player can choose, each with the path of its picture. */
const SPEED_OPTIONS = [
  ['1', 'img/lobby/mokw_img_yibei_01'],
  ['2', 'img/lobby/mokw_img_erbei_01'],
  ['4', 'img/lobby/mokw_img_sibei_01'],
] as const;
/**
 * The width sets the list's background, so pictures 84 wide keep a margin of 10 on both sides.
 * With all three showing, the layout makes the list 3 * 56 + 6 + 6 = 180 high.
 */
const SPEED_OPTION_SIZE = [104, 84] as const;

/** A button that opens a list of fight speeds above it. It is visible on any background. */
export const SpeedButton = ({ name = 'AccelerateCtr', ...node }: NodeFields) => (
  <node name={name} size={[92, 92]} {...node}>
    <AccelerateCtr />
    <SlicedPicture
      name="list"
      image="img/kit/pill"
      size={[SPEED_OPTION_SIZE[0], 100]}
      anchor={[0.5, 0]}
      y={58}
    >
      <Layout
        type={LayoutType.VERTICAL}
        resizeMode={ResizeMode.FIT_CHILDREN}
        paddingTop={6}
        paddingBottom={6}
      />
      {SPEED_OPTIONS.map(([key, picture]) => (
        <Picture name={`speed${key}`} image={picture} size={[84, 56]}>
          <Button clickEvents={[{ handler: 'onClick', data: key, target: name }]} />
          {key !== '1' && (
            <Picture name="videoIcon" image="img/ui/icon_ads" size={[40, 40]} x={30} y={20}>
              <Picture name="mark" image="img/kit/plus" size={[20, 20]} x={14} y={-12} />
            </Picture>
          )}
        </Picture>
      ))}
    </SlicedPicture>
    <Picture name="showBtn" image="img/kit/round">
      <Button clickEvents={[{ handler: 'onOpen', target: name }]} />
      <node name="text">
        <Picture name="num" size={[96, 64]} />
      </node>
    </Picture>
  </node>
);
