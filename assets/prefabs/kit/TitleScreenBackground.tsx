import { Skeleton } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { CoverScreen } from '#game/component/UI/CoverScreen';
import { ExSprite } from '#game/util/ExSprite';

/** The title picture with the hero and the dragon, slightly enlarged to cover most phones. */
export const TitleScreenBackground = ({ children, ...node }: NodeFields & { children?: Children }) => (
  <node group="UI" size={[795, 1802]} {...node}>
    <ExSprite spriteFrame="img/start/bg" />
    <CoverScreen />
    <node name="life" group="UI" scale={1.06}>
      <Skeleton skeletonData="bones/start/title" defaultAnimation="idle" />
    </node>
    {children}
  </node>
);
