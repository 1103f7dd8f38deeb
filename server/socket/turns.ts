/** How long anything may keep the server from everything else, in milliseconds. */
export const patience = 20;

/** Serves the next that somebody has asked, or that time has brought; says whether more of it waits. */
type Serve = () => boolean;

const waiting: Serve[] = [];

/** All who have asked something take turns with what time brings, a piece each, so that nobody waits for a long list. */
export function takeTurns(serve: Serve): void {
  if (waiting.push(serve) === 1) run();
}

function run(): void {
  const end = performance.now() + patience;
  while (waiting.length) {
    const [serve] = waiting;
    const hasMore = serve();
    waiting.shift();
    if (hasMore) waiting.push(serve);
    if (performance.now() > end) return void (waiting.length && setImmediate(run));
  }
}
