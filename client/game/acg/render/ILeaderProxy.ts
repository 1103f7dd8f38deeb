import type { TotemNotice } from "#client/vudra/framework/TotemNotice";

/** Does the work of a leader once the game-play classes are there. */
export interface ILeaderProxy {
  execute(notice: TotemNotice): void;
  commandHandler(name: string, body?: unknown, type?: string): void;
  update(): void;
}
