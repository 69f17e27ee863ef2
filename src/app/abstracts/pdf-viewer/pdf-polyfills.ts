/** What the library takes for granted, even in its "legacy" form. Safari has had it since 17.4. */

if (!('withResolvers' in Promise)) {
  const withResolvers = () => {
    const parts = {};
    const promise = new Promise((resolve, reject) => Object.assign(parts, { resolve, reject }));
    return Object.assign(parts, { promise });
  };
  Object.assign(Promise, { withResolvers });
}

AbortSignal.any ??= (signals) => {
  const controller = new AbortController();
  for (const signal of signals) {
    const abort = () => controller.abort(signal.reason);
    if (signal.aborted) abort();
    else signal.addEventListener('abort', abort, { once: true, signal: controller.signal });
  }
  return controller.signal;
};
