export * as CCTool from './tools';
