/** The steering behaviours of a vehicle. Each value is a bit, so that behaviours can be combined. */
export enum BehaviorType {
  none = 1 << 0,
  seek = 1 << 1,
  flee = 1 << 2,
  arrive = 1 << 3,
  wander = 1 << 4,
  cohesion = 1 << 5,
  separation = 1 << 6,
  allignment = 1 << 7,
  obstacleAvoidance = 1 << 8,
  wallAvoidance = 1 << 9,
  followPath = 1 << 10,
  pursuit = 1 << 11,
  evade = 1 << 12,
  interpose = 1 << 13,
  hide = 1 << 14,
  flock = 1 << 15,
  offsetPursuit = 1 << 16,
  flow = 1 << 17,
}

/** How gently a vehicle slows down before it arrives. */
export enum Deceleration {
  FAST = 1,
  NORMAL = 2,
  SLOW = 3,
}

export enum SummingMethod {
  weighted_average = 0,
  prioritized = 1,
  dithered = 2,
}
