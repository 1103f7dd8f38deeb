/*
 * Offers two settings, collecting and selling, each stepped through with a pair of arrows.
 */
import { Dialog, Mark, Strong, Text } from "#kit";

/**
 * All but the caption become `var`s in the same scene, so each call must pass names of its own.
 */
const choice = (label: string, caption: string, less: string, more: string) => (
  <row width={460} justify="between">
    <Text text={caption} />
    <row gap={14}>
      <Mark kind="left" var={less} />
      <Strong var={label} width={150} align="center" sample={{ text: "绿色及以上" }} />
      <Mark kind="right" var={more} />
    </row>
  </row>
);

/** Which fates are collected with all others, and which are sold. */
export default (
  <Dialog title="占卜设置" width={600} height={310}>
    {choice("labGet", "自动收取", "btnLeft1", "btnRight1")}
    {choice("labSell", "自动出售", "btnLeft2", "btnRight2")}
  </Dialog>
);
