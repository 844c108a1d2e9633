/** Maps each proxy to the plain data that it wraps. */
const plainDataByProxy = new WeakMap<object, object>();

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;

const isListOrPlainObject = (value: object): boolean =>
  Array.isArray(value) || Object.getPrototypeOf(value) === Object.prototype;

/** Returns the plain data of a proxy. Proxies in a new list or object are replaced by their data, too. */
function replaceProxiesWithData<T>(value: T): T {
  if (!isObject(value)) return value;
  const data = plainDataByProxy.get(value);
  if (data) return data as T;
  if (!isListOrPlainObject(value)) return value;
  for (const [name, part] of Object.entries(value)) {
    const plain = replaceProxiesWithData(part);
    if (plain !== part) (value as Record<string, unknown>)[name] = plain;
  }
  return value;
}

const LIST_SEARCH_METHODS = new Set<PropertyKey>(['indexOf', 'lastIndexOf', 'includes']);

/**
 * Returns a proxy that calls `onChange` after every change, including changes in nested objects. The data itself
 * contains no proxies.
 */
export function createWatchedProxy<T extends object>(data: T, onChange: () => void): T {
  const proxies = new WeakMap<object, object>();

  const getProxy = (value: unknown): unknown => {
    // Getters may already return proxies, because they run with the proxy as `this`.
    if (!isObject(value) || plainDataByProxy.has(value)) return value;
    let proxy = proxies.get(value);
    if (!proxy) {
      proxy = new Proxy(value, handler);
      proxies.set(value, proxy);
      plainDataByProxy.set(proxy, value);
    }
    return proxy;
  };

  const handler: ProxyHandler<object> = {
    get(target, key, receiver) {
      const value = Reflect.get(target, key, receiver);
      // The list itself contains no proxies, so replace a proxy with its plain data before the search.
      if (LIST_SEARCH_METHODS.has(key) && Array.isArray(target))
        return (item: unknown, ...from: unknown[]) =>
          value.call(target, replaceProxiesWithData(item), ...from);
      return getProxy(value);
    },
    set(target, key, value) {
      const isSet = Reflect.set(target, key, replaceProxiesWithData(value));
      onChange();
      return isSet;
    },
    deleteProperty(target, key) {
      const isDeleted = Reflect.deleteProperty(target, key);
      onChange();
      return isDeleted;
    },
  };

  return getProxy(data) as T;
}
