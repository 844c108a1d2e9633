export * as RewardEvent from './reward';
