/** The possible states of a fighter. */
export enum Type {
  NONE = -1,
  IDLE = 0,
  MOVE = 1,
  ATTACK = 2,
  GLOBAL = 3,
  BEHIT = 4,
  DEAD = 5,
  SPRINT = 6,
  ESCAPE = 7,
  SKILL = 8,
  WANDER = 9,
  FOLLOW = 10,
  THINK = 11,
  HIDE = 12,
  APPEAR = 13,
}
