/** Receives errors that a callback threw; by default they surface as uncaught errors, outside the loop that ran them. */
let receive = (error: unknown): void => {
  if (typeof reportError === "function") reportError(error);
  else
    queueMicrotask(() => {
      throw error;
    });
};

/** Hands on an error without stopping the loop in which it happened. */
export function report(error: unknown): void {
  receive(error);
}

/** Sets who receives reported errors; gives the one before, to be set again later. */
export function onReport(receiver: (error: unknown) => void): (error: unknown) => void {
  const before = receive;
  receive = receiver;
  return before;
}

/** Calls a function and reports what it throws. */
export function guard<A extends unknown[]>(owner: unknown, run: (...args: A) => unknown, ...args: A): void {
  try {
    run.apply(owner, args);
  } catch (error) {
    report(error);
  }
}
