/*
 * Stacks two scrolling rows of items under their headings, with the buy button beneath. Both rows
 * are built alike, and their lists and arrows differ in var, so code can fill and scroll them
 * apart.
 */
import { Btn, Dialog, Heading, ItemCell, Sign } from "#kit";

/**
 * Shared by both lists; with two arrows of 30 and two gaps of 6 a row takes 592 of the dialog's
 * 690.
 */
const things = { width: 520, height: 148, spaceX: 12, scroll: "horizontal" } as const;

/** What buying a pass brings: some things at once, all others on the way. */
export default (
  <Dialog title="激活战令" width={690} height={720}>
    <Heading title="立即获得" />
    <row gap={6}>
      <Sign kind="left" var="imgLeft" width={30} height={40} />
      <list var="listRwd" {...things} cell={<ItemCell />} />
      <Sign kind="right" var="imgRight" width={30} height={40} />
    </row>
    <Heading title="达成后可领取" />
    <row gap={6}>
      <Sign kind="left" var="imgLeftAll" width={30} height={40} />
      <list var="listAllRwd" {...things} cell={<ItemCell />} />
      <Sign kind="right" var="imgRightAll" width={30} height={40} />
    </row>
    <Btn var="btnBuy" label="30元" size="wide" />
  </Dialog>
);
