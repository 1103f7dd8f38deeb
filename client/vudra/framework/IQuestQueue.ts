/** Work that waits until the framework's queue pump comes to it. */
export interface IQuestQueue {
  readonly queueLen: number;
  /** Takes one step. */
  nextQueue(): unknown;
}
