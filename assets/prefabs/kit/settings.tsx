import { Slider, Toggle } from '#engine';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { type Click, handlers } from './clicks';
import { Picture, Sliced } from './Picture';

/** On or off; the node carries the `Toggle`. */
export const Switch = ({
  checked = false,
  check,
  ...node
}: NodeFields & { checked?: boolean; check?: Click }) => (
  <Picture image="img/kit/switch_off" {...node}>
    <Toggle isChecked={checked} checkMark="checkmark" checkEvents={handlers(check)} zoomScale={0.95} />
    <Picture name="checkmark" image="img/kit/switch_on" active={checked} />
  </Picture>
);

/** A value that is dragged, as a volume is; the node carries the `Slider`. */
export const VolumeSlider = ({
  progress = 1,
  size = [320, 64],
  ...node
}: NodeFields & { progress?: number }) => (
  <node size={size} {...node}>
    <Slider progress={progress} handle="handle" bar="bar" />
    <Sliced image="img/kit/slider" size={[size[0] + 20, 26]} />
    <Sliced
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
