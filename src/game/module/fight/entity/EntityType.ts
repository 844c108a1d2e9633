/** The type of an entity. Each value is a bit, so that types can be combined. */
export enum EntityType {
  DefauleEntity = 1,
  Decorate = 2,
  Role = 4,
  Monster = 8,
  Neutrality = 16,
  Bomb = 32,
  Bullet = 64,
  Goods = 128,
  Effect = 256,
  Npc = 512,
  Pet = 1024,
}
