/** Notices of the scenes on the world map. */
export class PlotCommand {
  /** Plays the plot of this id: `{ btCGID }`. */
  static readonly PLAY_PLOT_CG = "cpp_0x";
}
