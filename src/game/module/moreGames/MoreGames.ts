export * as MoreGames from './unlocking';
