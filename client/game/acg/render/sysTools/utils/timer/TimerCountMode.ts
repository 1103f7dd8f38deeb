/** What a `TimerServer` counts. */
export class TimerCountMode {
  /** Down to 0. */
  static readonly COUNT_DOWN = 0;
  static readonly COUNT_FORWARD = 1;
  /** The device's date and time. */
  static readonly SYS_TIME = 2;
}
