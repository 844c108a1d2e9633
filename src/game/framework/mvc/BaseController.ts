import { HttpClient } from '#game/framework/network/HttpClient';
import { NetManager } from '#game/framework/network/NetManager';
import type { ResponseHandler } from '#game/framework/network/NetNode';
import { ControllerContainer } from './ControllerContainer';

/**
 * Base class of all controllers. Each controller is created once at startup and listens to events until the game ends.
 */
export abstract class BaseController {
  constructor() {
    ControllerContainer.add(this);
    this.registerAllProtocol();
  }

  abstract get classname(): string;

  /** Registers all listeners and request handlers of the feature, or removes them if `on` is false. */
  changeListener(_on: boolean): void {}

  reset(): void {}

  registerAllProtocol(): void {}

  /** Sets the handler for a message that the server sends without a request. */
  registerProtocol(route: number, handler: ResponseHandler['callback'], channel = 0): void {
    NetManager.instance.setResponseHandler(route, handler, this, channel);
  }

  httpGet(url: string, data?: Record<string, unknown>, type?: 'json' | 'text'): Promise<unknown> {
    return HttpClient.httpGet(url, data, type);
  }

  httpPost(url: string, data?: Record<string, unknown>, type?: 'json' | 'text'): Promise<unknown> {
    return HttpClient.httpPost(url, data, type);
  }
}
