import { HttpClient } from '#game/framework/network/HttpClient';
import { NetManager } from '#game/framework/network/NetManager';
import type { ResponseHandler } from '#game/framework/network/NetNode';
import { ControllerContainer } from './ControllerContainer';

/** Base of the objects that own a feature: made once at start, listening for the whole run. */
export abstract class BaseController {
  constructor() {
    ControllerContainer.add(this);
    this.registerAllProtocol();
  }

  abstract get classname(): string;

  /** Registers everything the feature listens to and answers with true, and takes it back with false. */
  changeListener(_on: boolean): void {}

  reset(): void {}

  registerAllProtocol(): void {}

  /** Hears what the server of a channel sends by itself. */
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
