import type { Container, Point } from "#engine/Container";

/** What the panel stack calls of the manager that opened a panel. */
export interface PanelCommander {
  readonly master?: unknown;
  readonly uiLoader?: { readonly view?: Container };
  openMe?(): unknown;
  afterEaseIn(): void;
  closeMe(keepMaster?: boolean): void;
}

/** How a panel stands on the stack. Features set some of it, once, before the first opening. */
export interface PanelConfig {
  /** Where the panel is put: a layer, or a box inside another screen. The float layer unless told otherwise. */
  uiStage?: Container;
  /** Never animated, never closed by others, without a shield; on the main layer unless told otherwise. */
  fixUI?: boolean;
  /** Nothing can be seen under it, so nothing there is drawn while it is open. For panels that open without animation. */
  covers?: boolean;
  /** No dark shield under it. */
  noShield?: boolean;
  /** Closes nothing when it opens, and only its own buttons close it. */
  strict4Close?: boolean;
  noTween?: boolean;
  /** It wants an answer: what comes by itself opens under it. */
  asks?: boolean;
  /** The chat's button stays; it gives way to all other panels that float. */
  leavesChat?: boolean;
  /** Where the panel comes to rest, when that isn't where its scene puts it. */
  inPos?: Point;
  isOpen?: boolean;
  /** When the panel opened, on the clock of taps. */
  openedAt?: number;
  /** When the panel came to rest, on the engine's clock. */
  restsSince?: number;
  /** The manager that opened it last. */
  cmder?: PanelCommander;
}
