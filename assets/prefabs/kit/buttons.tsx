import {
  Button as ButtonComponent,
  Layout,
  LayoutType,
  ResizeMode,
  Toggle as ToggleComponent,
} from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { ShareButton, VideoButton } from '#game/component/UI/rewardButtons';
import { Caption, PanelText } from './Caption';
import { type ClickHandlers, handlers } from './clicks';
import { Picture, SlicedPicture } from './Picture';

/** Size of the icon on buttons that require a rewarded ad or a share. */
const ICON_SIZE = 44;
/** Minimum distance between this icon and the text. */
const ICON_GAP = 6;

export interface ButtonProps extends NodeFields {
  /**
   * Type of the button: `start` = play or continue, `yellow` = main action of a view, `green` = reward, `blue` = minor
   * action, `red` = dangerous action, `dark` = background for coloured text.
   */
  kind?: 'start' | 'yellow' | 'green' | 'blue' | 'red' | 'dark';
  text?: string;
  textNodeName?: string;
  fontSize?: number;
  click?: ClickHandlers;
  /** What the player has to do before the click handler is called: watch a rewarded ad, or share the game. */
  requiredAction?: 'video' | 'share';
  /** Question that is displayed before the rewarded ad. */
  questionBeforeAd?: string;
  /** Name of the screen in analytics reports about ads. */
  viewScene?: string;
  children?: Children;
}

export function Button({
  kind = 'yellow',
  text = '',
  textNodeName = 'label',
  fontSize = 32,
  size = [220, 84],
  click,
  requiredAction,
  questionBeforeAd = '',
  viewScene = '',
  children,
  ...node
}: ButtonProps) {
  const clickEvents = handlers(click);
  /** Width of the space for the icon and the gap behind it. */
  const iconSpace = requiredAction ? ICON_SIZE + ICON_GAP : 0;
  return (
    <SlicedPicture image={`img/kit/btn_${kind}`} size={size} {...node}>
      {!requiredAction && <ButtonComponent clickEvents={clickEvents} />}
      {requiredAction === 'video' && (
        <VideoButton clickEvents={clickEvents} desc={questionBeforeAd} viewScene={viewScene} />
      )}
      {requiredAction === 'share' && <ShareButton clickEvents={clickEvents} viewScene={viewScene} />}
      {requiredAction && (
        <Picture
          name="videoicon"
          image={requiredAction === 'video' ? 'img/ui/icon_ads' : 'img/ui/bt_share'}
          size={[ICON_SIZE, ICON_SIZE]}
          x={text || children ? 36 - size[0] / 2 : 0}
          y={3}
        />
      )}
      {text !== '' && (
        <Caption
          name={textNodeName}
          text={text}
          fontSize={fontSize}
          x={iconSpace / 2}
          y={4}
          size={[size[0] - 28 - iconSpace, size[1] - 22]}
        />
      )}
      {children}
    </SlicedPicture>
  );
}

/** A picture that can be tapped. */
export function IconButton({
  image,
  click,
  children,
  ...node
}: NodeFields & { image?: string; click?: ClickHandlers; children?: Children }) {
  return (
    <Picture image={image} {...node}>
      <ButtonComponent clickEvents={handlers(click)} />
      {children}
    </Picture>
  );
}

/** The red close button in the corner of a view. By default, it closes the view. */
export const CloseButton = ({
  click = { handler: 'close' },
  name = 'btn_close',
  ...node
}: NodeFields & { click?: ClickHandlers }) => (
  <IconButton name={name} image="img/kit/close" click={click} {...node} />
);

interface CheckboxProps extends NodeFields {
  text?: string;
  checked?: boolean;
  /** Whether the background is light, so that the text has to be dark. */
  isOnLightBackground?: boolean;
  /** Called when the player ticks or unticks the box. */
  check?: ClickHandlers;
  children?: Children;
}

/** A check box. The player can also tap the text to the right of it. */
export function Checkbox({
  text = '',
  checked = false,
  check,
  isOnLightBackground = false,
  children,
  ...node
}: CheckboxProps) {
  const Text = isOnLightBackground ? PanelText : Caption;
  return (
    <node size={[240, 64]} {...node}>
      <ToggleComponent isChecked={checked} checkMark="checkmark" checkEvents={handlers(check)} />
      <Layout type={LayoutType.HORIZONTAL} resizeMode={ResizeMode.FIT_CHILDREN} spacingX={10} />
      <Picture image="img/kit/check_box">
        <Picture name="checkmark" image="img/kit/check_tick" x={4} y={6} active={checked} />
      </Picture>
      <Text text={text} fontSize={24} />
      {children}
    </node>
  );
}
