export * as MVC from './mvc/index';
