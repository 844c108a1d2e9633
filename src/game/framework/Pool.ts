export { ObjectPool } from './pool/ObjectPool';
export { Pool } from './pool/Pool';
export { PoolManager } from './pool/PoolManager';
export { PoolMgrBase } from './pool/PoolMgrBase';
export { type PoolItem, PoolSpawner } from './pool/PoolSpawner';
