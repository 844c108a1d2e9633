import { Align, EditBox } from '#engine';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { Note } from './Caption';
import { Sliced } from './Picture';

interface TextFieldProps extends NodeFields {
  placeholder: string;
  /** 0 = as long as the player likes. */
  maxLength?: number;
}

/** How far the text stays from the frame: at its ends, and above and below many lines. */
const MARGIN = 24;
const SLIM_MARGIN = 10;

/** Where the player writes; `name` is that of the `EditBox`. */
export function TextField({ name, placeholder, maxLength, size = [460, 80], ...node }: TextFieldProps) {
  const [width, height] = [size[0] - 2 * MARGIN, size[1] - 2 * SLIM_MARGIN];
  const line = { size: [width, height], align: Align.LEFT, fontSize: 30 } as const;
  return (
    <Sliced image="img/kit/input" size={size} {...node}>
      <node name={name} size={[width, size[1]]}>
        <EditBox
          placeholder={placeholder}
          maxLength={maxLength}
          textLabel="text"
          placeholderLabel="placeholder"
        />
        <Note name="placeholder" text={placeholder} opacity={130} {...line} />
        <Note name="text" active={false} {...line} />
      </node>
    </Sliced>
  );
}
