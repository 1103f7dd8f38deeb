import type { Show } from "./Show";
import type { Theme } from "./themes";

/** What makes an effect of a kind this one. */
export interface Plan {
  theme: Theme;
  /** 1 is made for what its kind usually adorns. */
  size: number;
  /** A thing that is shown, or a word. */
  thing: string;
}

export type Kind = (show: Show, plan: Plan) => void;
