import { Layout, LayoutType, ResizeMode, TouchBlocker, Widget } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { PopupInset } from '#game/component/UI/PopupInset';
import { Caption } from './Caption';
import { Picture, type PictureProps, SlicedPicture } from './Picture';

export const SCREEN_SIZE = [750, 1334] as const;

/** Colour of the backdrop behind rewards, results and new features. It is similar to the outline colour. */
export const DARK_BACKDROP_COLOR = '#22104d';
/**
 * Colour of a transparent backdrop in front of a fight or the lobby. It is nearly black, so that it darkens the colours
 * behind it instead of tinting them.
 */
const TRANSLUCENT_BACKDROP_COLOR = '#0a0636';

/** Opacity of the backdrop behind rewards, results and new features. Almost nothing behind it remains visible. */
export const DARK_BACKDROP_OPACITY = 240;
/** Opacity of the backdrop behind a choice of cards. The fight remains visible, but doesn't distract from the cards. */
export const CARD_CHOICE_BACKDROP_OPACITY = 175;
/** Opacity of the backdrop for pop-ups during which the fight has to remain clearly visible. */
export const LIGHT_BACKDROP_OPACITY = 80;

/** Darkens everything behind a pop-up. `opacity` is the final value after the fade-in. */
export function Backdrop({ name = 'maskbg', opacity = 166 }: NodeFields) {
  const color = opacity < DARK_BACKDROP_OPACITY ? TRANSLUCENT_BACKDROP_COLOR : DARK_BACKDROP_COLOR;
  return (
    <Picture name={name} image="img/kit/white" color={color} size={SCREEN_SIZE} opacity={opacity}>
      <Widget left={0} right={0} top={0} bottom={0} />
    </Picture>
  );
}

interface PopupProps {
  /** Class name of the view. */
  name: string;
  /** The component that controls the pop-up, such as `<PauseView />`. */
  view: Children;
  /** Opacity of the backdrop, from 0 to 255. */
  backdropOpacity?: number;
  children?: Children;
}

/**
 * A complete pop-up. It consists of the root node with its view, the backdrop, and the full-screen node `bg` for the
 * content.
 */
export function Popup({ name, view, backdropOpacity, children }: PopupProps) {
  return (
    <node name={name} size={SCREEN_SIZE}>
      {view}
      <Backdrop opacity={backdropOpacity} />
      <node name="bg" size={SCREEN_SIZE}>
        <Widget left={0} right={0} top={0} bottom={0} />
        <PopupInset />
        {children}
      </node>
    </node>
  );
}

interface PanelProps extends PictureProps {
  /** Text on the ribbon across the upper edge. */
  title?: string;
  titleNodeName?: string;
  /** Width of the ribbon. The default is wide enough for one or two words. */
  titleWidth?: number;
}

/** The panel of a pop-up. A tap on it doesn't close the pop-up. */
export function Panel({
  image = 'img/kit/panel',
  size = [620, 640],
  title,
  titleNodeName,
  titleWidth = 400,
  children,
  ...node
}: PanelProps) {
  return (
    <SlicedPicture image={image} size={size} {...node}>
      <TouchBlocker />
      {children}
      {title !== undefined && (
        <TitleBar text={title} titleNodeName={titleNodeName} size={[titleWidth, 92]} y={size[1] / 2 - 6} />
      )}
    </SlicedPicture>
  );
}

/** Distance by which the ribbon with the title extends above the panel. */
const RIBBON_OVERHANG = 40;

/**
 * A panel whose height adapts to its content. The first child has to be a `TitleBar`, and the other children are placed
 * below it.
 */
export function MessagePanel({ size = [600, 400], children, ...node }: PictureProps) {
  return (
    <SlicedPicture image="img/kit/panel" size={size} {...node}>
      <TouchBlocker />
      <Layout
        type={LayoutType.VERTICAL}
        resizeMode={ResizeMode.FIT_CHILDREN}
        paddingTop={-RIBBON_OVERHANG}
        paddingBottom={44}
        spacingY={20}
        affectedByScale
      />
      {children}
    </SlicedPicture>
  );
}

/** A recessed area on a panel, for lists and texts. */
export const RecessedPanel = (props: PictureProps) => <SlicedPicture image="img/kit/inner" {...props} />;

/** A raised white tile on a panel, for rows and offers. */
export const RaisedPanel = (props: PictureProps) => <SlicedPicture image="img/kit/card" {...props} />;

interface TitleBarProps extends NodeFields {
  text?: string;
  titleNodeName?: string;
  children?: Children;
}

export function TitleBar({
  text = '',
  titleNodeName = 'title',
  size = [400, 92],
  children,
  ...node
}: TitleBarProps) {
  return (
    <SlicedPicture image="img/kit/title" size={size} {...node}>
      <Caption
        name={titleNodeName}
        text={text}
        fontSize={38}
        outlineWidth={4}
        y={5}
        size={[size[0] - 130, 56]}
      />
      {children}
    </SlicedPicture>
  );
}
