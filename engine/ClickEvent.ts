import type { Container } from "./Container";

/** A pointer event on its way from the container under the pointer up to the stage. */
export class ClickEvent {
  /** The container whose listeners run now. */
  currentTarget: Container;
  stopped = false;

  constructor(
    readonly type: string,
    readonly target: Container,
    /** Where the pointer is, on the stage. */
    readonly stageX = 0,
    readonly stageY = 0,
    /** How far the wheel turned. */
    readonly delta = 0,
  ) {
    this.currentTarget = target;
  }

  /** Containers further up don't hear of it; the stage always does. */
  stopPropagation(): void {
    this.stopped = true;
  }
}
