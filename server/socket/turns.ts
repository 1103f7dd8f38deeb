/** How long requests may keep the server from everything else, in milliseconds. */
const patience = 20;

/** Serves the next that somebody has asked; says whether more of him waits. */
type Serve = () => boolean;

const waiting: Serve[] = [];

/** All who have asked something take turns, a request each, so that nobody waits for the long list of another. */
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
