import { Slider, Toggle } from '#engine';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { type ClickHandlers, handlers } from './clicks';
import { Picture, SlicedPicture } from './Picture';

/** An on/off switch. The node itself has the `Toggle` component. */
export const Switch = ({
  checked = false,
  check,
  ...node
}: NodeFields & { checked?: boolean; check?: ClickHandlers }) => (
  <Picture image="img/kit/switch_off" {...node}>
    <Toggle isChecked={checked} checkMark="checkmark" checkEvents={handlers(check)} zoomScale={0.95} />
    <Picture name="checkmark" image="img/kit/switch_on" active={checked} />
  </Picture>
);

/** A slider, for example for the volume. The node itself has the `Slider` component. */
export const VolumeSlider = ({
  progress = 1,
  size = [320, 64],
  ...node
}: NodeFields & { progress?: number }) => (
  <node size={size} {...node}>
    <Slider progress={progress} handle="handle" bar="bar" />
    <SlicedPicture image="img/kit/slider" size={[size[0] + 20, 26]} />
    <SlicedPicture
      name="bar"
      image="img/kit/bar_yellow"
      size={[size[0] * progress, 16]}
      anchor={[0, 0.5]}
      x={-size[0] / 2}
      y={1}
    />
    <Picture name="handle" image="img/kit/handle" x={(progress - 0.5) * size[0]} />
  </node>
);
