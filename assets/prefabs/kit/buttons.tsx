import {
  Button as ButtonComponent,
  Layout,
  LayoutType,
  ResizeMode,
  Toggle as ToggleComponent,
} from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { ShareButton } from '#game/component/UI/ShareButton';
import { VideoButton } from '#game/component/UI/VideoButton';
import { Caption, Note } from './Caption';
import { type Click, handlers } from './clicks';
import { Picture, Sliced } from './Picture';

export interface ButtonProps extends NodeFields {
  /** Start = the one way on, yellow = what the view is about, green = gain, blue = aside, red = danger, dark = below coloured words. */
  kind?: 'start' | 'yellow' | 'green' | 'blue' | 'red' | 'dark';
  text?: string;
  /** Name of the label's node. */
  textName?: string;
  fontSize?: number;
  click?: Click;
  /** Runs its click only after a watched video or a share. */
  after?: 'video' | 'share';
  /** What is asked before the video, and the screen's name in reports. */
  ask?: string;
  viewScene?: string;
  children?: Children;
}

export function Button({
  kind = 'yellow',
  text = '',
  textName = 'label',
  fontSize = 32,
  size = [220, 84],
  click,
  after,
  ask = '',
  viewScene = '',
  children,
  ...node
}: ButtonProps) {
  const clickEvents = handlers(click);
  const sign = after ? 44 : 0;
  return (
    <Sliced image={`img/kit/btn_${kind}`} size={size} {...node}>
      {!after && <ButtonComponent clickEvents={clickEvents} />}
      {after === 'video' && <VideoButton clickEvents={clickEvents} desc={ask} viewScene={viewScene} />}
      {after === 'share' && <ShareButton clickEvents={clickEvents} viewScene={viewScene} />}
      {after && (
        <Picture
          name="videoicon"
          image={after === 'video' ? 'img/ui/icon_ads' : 'img/ui/bt_share'}
          size={[sign, sign]}
          x={text || children ? 36 - size[0] / 2 : 0}
          y={3}
        />
      )}
      {text !== '' && (
        <Caption
          name={textName}
          text={text}
          fontSize={fontSize}
          x={sign / 2}
          y={4}
          size={[size[0] - 28 - sign, size[1] - 22]}
        />
      )}
      {children}
    </Sliced>
  );
}

/** A picture that can be tapped. */
export function IconButton({
  image,
  click,
  children,
  ...node
}: NodeFields & { image?: string; click?: Click; children?: Children }) {
  return (
    <Picture image={image} {...node}>
      <ButtonComponent clickEvents={handlers(click)} />
      {children}
    </Picture>
  );
}

/** The red cross; closes the view unless told otherwise. */
export const CloseButton = ({
  click = { handler: 'close' },
  name = 'btn_close',
  ...node
}: NodeFields & { click?: Click }) => (
  <IconButton name={name} image="img/kit/close" click={click} {...node} />
);

interface ToggleProps extends NodeFields {
  text?: string;
  checked?: boolean;
  /** Check handler. */
  check?: Click;
  children?: Children;
}

/** A box to tick; its text on the right belongs to what can be tapped. */
export function CheckBox({
  text = '',
  checked = false,
  check,
  onPaper = false,
  children,
  ...node
}: ToggleProps & { onPaper?: boolean }) {
  const Text = onPaper ? Note : Caption;
  return (
    <node size={[240, 64]} {...node}>
      <ToggleComponent isChecked={checked} checkMark="checkmark" checkEvents={handlers(check)} />
      <Layout type={LayoutType.HORIZONTAL} resizeMode={ResizeMode.CONTAINER} spacingX={10} />
      <Picture image="img/kit/check_box">
        <Picture name="checkmark" image="img/kit/check_tick" x={4} y={6} active={checked} />
      </Picture>
      <Text text={text} fontSize={24} />
      {children}
    </node>
  );
}
