import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { GameSkeleton } from '#game/component/GameSkeleton';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import { Picture } from './Picture';

export interface FighterProps extends NodeFields {
  /** Path of its skeleton; none = code brings it. */
  figure?: string;
  /** How many times its size the figure is drawn; what can hit it stays. */
  drawn?: number;
  children?: Children;
}

/** Somebody on the field, standing on the node's place; body and collider take the figure's size. */
export function Fighter({ figure, drawn = 1, children, ...node }: FighterProps) {
  return (
    <node size={[100, 120]} {...node}>
      <FBoxCollider size={[70, 90]} offset={[0, 50]} />
      <Picture name="role_shadow" image="img/fight/shadow" scale={drawn} />
      <node name="role" scale={drawn}>
        <GameSkeleton skeletonData={figure} />
      </node>
      {children}
    </node>
  );
}

export interface FigureProps {
  /** Path of the skeleton. */
  figure: string;
  animation?: string;
  loop?: boolean;
}

/** A skeleton that starts anew whenever its node appears, and stands still with the fight. */
export const Figure = ({ figure, animation = 'animation', loop = false }: FigureProps) => (
  <GameSkeleton skeletonData={figure} defaultAnimation={animation} loop={loop} isPlayerOnLoad />
);
