import type { denglu4UI } from "#ui/denglu4UI";

/** The loading screen, as its scene makes it. */
export type LoadingView = denglu4UI;
