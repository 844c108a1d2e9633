export * as TrackManger from './track';
