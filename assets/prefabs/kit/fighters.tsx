import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { GameSkeleton } from '#game/component/GameSkeleton';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import { Picture } from './Picture';

export interface FighterProps extends NodeFields {
  /** Path of the skeleton. Omit it if the skeleton is set at runtime. */
  skeletonPath?: string;
  /** Scale of the skeleton. The collider keeps its size. */
  skeletonScale?: number;
  children?: Children;
}

/** A fighter whose feet are at the node's position. The node and its collider adapt to the size of the skeleton. */
export function Fighter({ skeletonPath, skeletonScale = 1, children, ...node }: FighterProps) {
  return (
    <node size={[100, 120]} {...node}>
      <FBoxCollider size={[70, 90]} offset={[0, 50]} />
      <Picture name="role_shadow" image="img/fight/shadow" scale={skeletonScale} />
      <node name="role" scale={skeletonScale}>
        <GameSkeleton skeletonData={skeletonPath} />
      </node>
      {children}
    </node>
  );
}

export interface SkeletonAnimationProps {
  /** Path of the skeleton. */
  skeletonPath: string;
  animation?: string;
  loop?: boolean;
}

/**
 * A skeleton whose animation restarts whenever its node becomes active. The animation pauses together with the fight.
 */
export const SkeletonAnimation = ({
  skeletonPath,
  animation = 'animation',
  loop = false,
}: SkeletonAnimationProps) => (
  <GameSkeleton skeletonData={skeletonPath} defaultAnimation={animation} loop={loop} isPlayerOnLoad />
);
