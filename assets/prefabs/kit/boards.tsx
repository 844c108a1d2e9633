import { BlockInput, Layout, LayoutType, ResizeMode, Widget } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { PopupRoom } from '#game/component/UI/PopupRoom';
import { Caption } from './Caption';
import { Picture, type PictureProps, Sliced } from './Picture';

export const SCREEN = [750, 1334] as const;

/** The dark behind what was won, lost or found: of the outlines' colour. */
export const DUSK = '#22104d';
/** The dark through which fight or lobby are seen: as deep as night, so that it dims their colours and lays no mist on them. */
const SHADE = '#0a0636';

/** The backdrop's strength behind what was won, lost or found: for a moment there is nothing else. */
export const NIGHT = 240;
/** … behind a choice: the fight is there, but no scraps of dragons draw the eye from the cards. */
export const GLOOM = 175;
/** … and where the fight stays in sight. */
export const HAZE = 80;

/** Dims everything behind a pop-up; its opacity is where the fade ends. */
export function Backdrop({ name = 'maskbg', opacity = 166 }: NodeFields) {
  const color = opacity < NIGHT ? SHADE : DUSK;
  return (
    <Picture name={name} image="img/kit/white" color={color} size={SCREEN} opacity={opacity}>
      <Widget left={0} right={0} top={0} bottom={0} />
    </Picture>
  );
}

interface PopupProps {
  /** The class name of the view. */
  name: string;
  /** The view component with its designer values. */
  view: Children;
  /** Strength of the backdrop, up to 255. */
  shade?: number;
  children?: Children;
}

/** A whole pop-up: root with its view, backdrop, and the full-screen node `bg` that holds the content. */
export function Popup({ name, view, shade, children }: PopupProps) {
  return (
    <node name={name} size={SCREEN}>
      {view}
      <Backdrop opacity={shade} />
      <node name="bg" size={SCREEN}>
        <Widget left={0} right={0} top={0} bottom={0} />
        <PopupRoom />
        {children}
      </node>
    </node>
  );
}

interface PanelProps extends PictureProps {
  /** Text on the ribbon across the upper edge. */
  title?: string;
  titleName?: string;
  /** Of the ribbon: most titles are a word or two. */
  titleWidth?: number;
}

/** The board of a pop-up; touches on it do not close the view. */
export function Panel({
  image = 'img/kit/panel',
  size = [620, 640],
  title,
  titleName,
  titleWidth = 400,
  children,
  ...node
}: PanelProps) {
  return (
    <Sliced image={image} size={size} {...node}>
      <BlockInput />
      {children}
      {title !== undefined && (
        <TitleBar text={title} titleName={titleName} size={[titleWidth, 92]} y={size[1] / 2 - 6} />
      )}
    </Sliced>
  );
}

/** How far a title's ribbon rises above the upper edge of its panel. */
const RIBBON_RISE = 40;

/** A board as high as what stands in it: first its `TitleBar`, and then the rest, one below the other. */
export function MessagePanel({ size = [600, 400], children, ...node }: PictureProps) {
  return (
    <Sliced image="img/kit/panel" size={size} {...node}>
      <BlockInput />
      <Layout
        type={LayoutType.VERTICAL}
        resizeMode={ResizeMode.CONTAINER}
        paddingTop={-RIBBON_RISE}
        paddingBottom={44}
        spacingY={20}
        affectedByScale
      />
      {children}
    </Sliced>
  );
}

/** Sunken field on a panel: lists and texts stand in it. */
export const Inner = (props: PictureProps) => <Sliced image="img/kit/inner" {...props} />;

/** Raised white tile on a panel: rows and offers. */
export const Card = (props: PictureProps) => <Sliced image="img/kit/card" {...props} />;

interface TitleBarProps extends NodeFields {
  text?: string;
  /** Name of the label's node. */
  titleName?: string;
  children?: Children;
}

export function TitleBar({
  text = '',
  titleName = 'title',
  size = [400, 92],
  children,
  ...node
}: TitleBarProps) {
  return (
    <Sliced image="img/kit/title" size={size} {...node}>
      <Caption name={titleName} text={text} fontSize={38} outline={4} y={5} size={[size[0] - 130, 56]} />
      {children}
    </Sliced>
  );
}
